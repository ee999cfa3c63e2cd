import {useEffect} from 'react'

import {EConnectivityChangeStatus} from '#/backend/connectivity/connectivity-change'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {useConnectivity} from '#/web-content/web-views/use-connectivity'

import {cleanupOrphanedEngines, removeSupersededVersions} from './clean-up'
import {runNextDownloadStep} from './engine-download'
import {retryFirstDownload} from './update-manifest'
import {useLatestVersion} from './use-versions'
import {useOnDeviceWebAppSystem} from './versions'

/**
 * Downloads the newest version of the on-device web app (ODW) in several steps. Each step updates `latestVersion` when it has
 * finished, which starts the next step. A step is also started when the connection returns.
 */
function useODWEngineDownloader() {
  const {hasInternet} = useConnectivity()
  const latestVersion = useLatestVersion()
  useEffect(() => void runNextDownloadStep(latestVersion, hasInternet), [latestVersion, hasInternet])
}

/**
 * Deletes unused versions whenever the stored, the active or the newest version changes. `removeSupersededVersions` only removes
 * them from the store. After this change, `cleanupOrphanedEngines` deletes their files.
 */
function useODWEngineCleaner() {
  // Strings are compared by value, so the effects only run after a change. The newest version is identified by the ETag that the
  // server has sent with it.
  const storedVersionUUIDs = useOnDeviceWebAppSystem(({versions}) => Object.keys(versions).join())
  const requiredVersions = useOnDeviceWebAppSystem(({activeVersionUUID, latestEtag}) => `${activeVersionUUID} ${latestEtag}`)
  useEffect(() => void cleanupOrphanedEngines(), [storedVersionUUIDs])
  useEffect(removeSupersededVersions, [storedVersionUUIDs, requiredVersions])
}

const retryWhenReconnected = (status: EConnectivityChangeStatus) => {
  if (status === EConnectivityChangeStatus.RECONNECTED) void retryFirstDownload()
}

/**
 * Downloads the on-device web app when the connection returns. If the app was offline at its first start, the web app is still
 * missing, and the user may be waiting for it.
 */
function useRetryWhenReconnected() {
  useEffect(() => ConnectivityListener.addConnectionStatusChangedListener(retryWhenReconnected), [])
}

/** Keeps the on-device web app up to date while the app is running. Renders nothing. */
export default function EngineUpdater() {
  useODWEngineDownloader()
  useODWEngineCleaner()
  useRetryWhenReconnected()
  return null
}
