import {create} from 'zustand'
import {persist} from 'zustand/middleware'

import {OnDeviceWebappLogger} from '#/core/logging/typed-loggers'
import {createRecordStorage} from '#/core/store/record-storage'

import {type EngineManifest, isEngineManifest} from './engine-manifest'
import {getEngineDirectoryForVersion} from './engine-paths'

/** The last completed step of the download. */
export type DownloadStage = 'manifest' | 'zip' | 'files' | 'done'

interface OnDeviceWebappVersion {
  downloadStage: DownloadStage
  /** ETag of the response that contained the manifest. */
  etag: string
  /** When each stage was reached. */
  timestamps: Partial<Record<DownloadStage, string>>
  manifest: EngineManifest
}

export interface FoundVersion extends OnDeviceWebappVersion {
  versionUUID: string
  /** Path of the page to open. */
  sourceUrl: string
}

interface PersistedState {
  versions: Record<string, OnDeviceWebappVersion>
  /** The version of the current session, or of the last session if there is none. */
  activeVersionUUID?: string
  /** ETag of the newest manifest. */
  latestEtag?: string
}

interface OnDeviceWebAppSystem extends PersistedState {
  /** Timestamp of the session's start. Null if there is no session. */
  activeSessionKey: string | null
  startNewSession: (versionUUID: string) => void
  createNewVersion: (versionUUID: string, etag: string, manifest: EngineManifest) => void
  /** Throws if the version no longer exists. */
  updateDownloadStatus: (versionUUID: string, downloadStage: DownloadStage) => void
  getVersionForUUID: (versionUUID?: string) => FoundVersion | null
  getVersionForEtag: (etag?: string) => FoundVersion | null
  deleteVersion: (versionUUID: string) => void
  resetSession: () => void
  getDebugInfo: () => Record<string, unknown>
}

const isVersion = (value: unknown): value is OnDeviceWebappVersion => {
  const {etag, manifest} = (value ?? {}) as Partial<OnDeviceWebappVersion>
  return typeof etag === 'string' && isEngineManifest(manifest)
}

const versionStorage = createRecordStorage<PersistedState>(({versions, ...state}) => ({
  ...state,
  versions: Object.fromEntries(Object.entries(versions ?? {}).filter(([, version]) => isVersion(version))),
}))

function removeFileList({manifest, ...version}: OnDeviceWebappVersion) {
  const {files: _, ...loggedManifest} = manifest
  return {...version, manifest: loggedManifest}
}

const getTimestamp = () => new Date().toISOString()

/** Ensures that keys are unique, even if two sessions start within the same millisecond. */
const createSessionKey = (previousKey: string | null) => String(Math.max(Date.now(), Number(previousKey) + 1))

/** The versions of the on-device web app that are stored on this device, and its current session. */
export const useOnDeviceWebAppSystem = create<OnDeviceWebAppSystem>()(
  persist(
    (set, get) => ({
      activeSessionKey: null,
      versions: {},

      startNewSession(versionUUID) {
        const debugInfo = {...get().getDebugInfo(), newSessionVersionUUID: versionUUID}
        OnDeviceWebappLogger.debug({action: 'STARTING_NEW_SESSION', debugInfo})
        set(({activeSessionKey}) => ({activeSessionKey: createSessionKey(activeSessionKey), activeVersionUUID: versionUUID}))
      },
      createNewVersion(versionUUID, etag, manifest) {
        const version: OnDeviceWebappVersion = {downloadStage: 'manifest', etag, timestamps: {manifest: getTimestamp()}, manifest}
        set(({versions}) => ({versions: {...versions, [versionUUID]: version}, latestEtag: etag}))
      },
      updateDownloadStatus(versionUUID, downloadStage) {
        const version = get().versions[versionUUID]
        if (!version) throw new Error(`Unknown engine version ${versionUUID}`)
        const updatedVersion = {...version, downloadStage, timestamps: {...version.timestamps, [downloadStage]: getTimestamp()}}
        set(({versions}) => ({versions: {...versions, [versionUUID]: updatedVersion}}))
      },
      getVersionForUUID(versionUUID) {
        const version = versionUUID && get().versions[versionUUID]
        if (!version) return null
        return {...version, versionUUID, sourceUrl: `${getEngineDirectoryForVersion(versionUUID)}/index.html`}
      },
      getVersionForEtag(etag) {
        const [versionUUID] = Object.entries(get().versions).find(([, version]) => etag && version.etag === etag) ?? []
        return get().getVersionForUUID(versionUUID)
      },
      deleteVersion: versionUUID =>
        set(({versions: {[versionUUID]: deletedVersion, ...versions}, latestEtag}) => ({
          versions,
          latestEtag: deletedVersion?.etag === latestEtag ? undefined : latestEtag,
        })),
      resetSession: () => set({activeSessionKey: null}),
      getDebugInfo() {
        const {activeSessionKey, activeVersionUUID, latestEtag, versions} = get()
        return {
          activeSessionKey: activeSessionKey ?? 'none',
          activeVersionUUID: activeVersionUUID ?? 'none',
          latestEtag: latestEtag ?? 'none',
          versions: Object.fromEntries(
            Object.entries(versions).map(([versionUUID, version]) => [versionUUID, removeFileList(version)]),
          ),
        }
      },
    }),
    {
      name: 'on-device-webapp-system',
      storage: versionStorage,
      partialize: ({versions, activeVersionUUID, latestEtag}) => ({versions, activeVersionUUID, latestEtag}),
    },
  ),
)

/** Wait for this before you change the versions: loading the persisted ones overwrites earlier changes. */
export const whenVersionsLoaded = () =>
  new Promise<void>(resolve => {
    if (useOnDeviceWebAppSystem.persist.hasHydrated()) return resolve()
    useOnDeviceWebAppSystem.persist.onFinishHydration(() => resolve())
  })

export const getLatestVersion = () => {
  const {getVersionForEtag, latestEtag} = useOnDeviceWebAppSystem.getState()
  return getVersionForEtag(latestEtag)
}

export const getActiveVersion = () => {
  const {getVersionForUUID, activeVersionUUID} = useOnDeviceWebAppSystem.getState()
  return getVersionForUUID(activeVersionUUID)
}
