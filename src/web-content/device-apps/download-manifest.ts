import type {OnDeviceWebappManifest} from '#/core/config/groups/web-content'
import {createDirIfNotExists} from '#/core/file-system/directories'
import {readFile} from '#/core/file-system/files'
import {toFileUri} from '#/core/file-system/paths'
import {files} from '#/platform/files'
import type {TransferReply} from '#/platform/files.types'
import {createUuid} from '#/platform/uuid'

import {clearPath} from './clear-path'
import {isEngineManifest} from './engine-manifest'
import {getManifestPathForVersion, getVersionDirectory} from './engine-paths'
import {logDebug, logError, logFailure, logInfo} from './log'
import {getLatestVersion, useOnDeviceWebAppSystem} from './versions'

/** Folders of versions that are being downloaded and aren't in the store yet. */
export const foldersInUse = new Set<string>()

/**
 * Downloads the manifest if it has changed. Returns the UUID of the version that the publisher currently offers. This is a new
 * version if the manifest has changed, otherwise the latest stored one. Returns null if the manifest can't be downloaded or is
 * invalid.
 */
export async function downloadLatestManifest(manifestSource: OnDeviceWebappManifest): Promise<string | null> {
  const newVersionUUID = createUuid()
  // Otherwise, the clean-up would delete the folder, because the store doesn't contain this version yet.
  foldersInUse.add(newVersionUUID)
  try {
    return await fetchManifest(manifestSource, newVersionUUID)
  } catch (error) {
    logFailure('MANIFEST_DOWNLOAD_UNKNOWN_ERROR', error, 'Unknown error')
    return null
  } finally {
    foldersInUse.delete(newVersionUUID)
    const isStoredVersion = !!useOnDeviceWebAppSystem.getState().versions[newVersionUUID]
    if (!isStoredVersion) await clearPath(getVersionDirectory(newVersionUUID))
  }
}

async function fetchManifest({url, publicKey}: OnDeviceWebappManifest, versionUUID: string) {
  const latestEtag = getLatestVersion()?.etag
  const path = getManifestPathForVersion(versionUUID)
  await createDirIfNotExists(getVersionDirectory(versionUUID))
  logDebug('STARTING_MANIFEST_DOWNLOAD')
  const headers = latestEtag ? {'If-None-Match': latestEtag} : undefined
  const response = await files.createTransfer(url, toFileUri(path), {headers, inBackground: true}).start()
  if (!response) throw new Error('The transfer was cancelled')
  const etag = getEtag(response)
  const {status} = response
  const isUnchanged = !!latestEtag && (etag === latestEtag || status === 304)
  if (isUnchanged) {
    logUnchangedManifest(status)
    return getLatestVersion()?.versionUUID ?? null
  }
  // Only successful responses are saved to the file, so after an error there is nothing to read.
  if (status < 200 || status > 299) throw new Error(`Manifest request failed with status ${status}`)

  const token = (await readFile(path)).trim()
  logDebug('MANIFEST_READ', {status, token})
  // Loaded on demand: the code that verifies signatures is large.
  const {validateJwtIntegrity} = await import('./manifest-token')
  const {header, payload, isValid} = validateJwtIntegrity(token, publicKey)
  if (!isValid || !isEngineManifest(payload)) {
    logError('INVALID_MANIFEST_JWT', 'Downloaded manifest JWT is invalid', {header, payload, isValid})
    return null
  }
  if (!etag) {
    logError('MANIFEST_ETAG_MISSING', 'Manifest response has no ETag header', {headerKeys: Object.keys(response.headers)})
    return null
  }
  useOnDeviceWebAppSystem.getState().createNewVersion(versionUUID, etag, payload)
  logInfo('NEW_MANIFEST_DOWNLOADED')
  return versionUUID
}

const getEtag = ({headers}: TransferReply) => Object.entries(headers).find(([name]) => name.toLowerCase() === 'etag')?.[1] ?? ''

function logUnchangedManifest(status: number) {
  if (getLatestVersion()) logInfo('MANIFEST_UNCHANGED', {status})
  else logError('ENGINE_NOT_FOUND_FOR_ETAG', 'no existing engine found for latest etag')
}
