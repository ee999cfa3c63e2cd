import {webappRootPath} from '#/core/file-system/app-paths'
import {readDir} from '#/core/file-system/directories'
import {deletePath, pathExists} from '#/core/file-system/files'

import {foldersInUse} from './download-manifest'
import {getManifestPathForVersion, getVersionDirectory} from './engine-paths'
import {logDebug, logFailure, logInfo} from './log'
import {useOnDeviceWebAppSystem} from './versions'

const getRecorded = () => Object.keys(useOnDeviceWebAppSystem.getState().versions)

async function deleteFolder(versionUUID: string) {
  const path = getVersionDirectory(versionUUID)
  try {
    await deletePath(path)
    logDebug('APP_DEBUG', {cleanupStage: 'DELETED_ENGINE', versionUUID, path})
    return true
  } catch (error) {
    logFailure('UNEXPECTED_ERROR', error, 'Unknown error', {cleanupStage: 'DELETE_FAILED', versionUUID, path})
    return false
  }
}

/**
 * Removes the records of versions whose files were deleted together with the app's data folder. This checks for the manifest,
 * because a download in progress may have recreated the version's folder.
 */
export async function forgetMissingVersions() {
  const recorded = getRecorded()
  const exists = await Promise.all(recorded.map(versionUUID => pathExists(getManifestPathForVersion(versionUUID))))
  const missing = recorded.filter((_, index) => !exists[index])
  if (!missing.length) return
  missing.forEach(useOnDeviceWebAppSystem.getState().deleteVersion)
  logInfo('APP_DEBUG', {cleanupStage: 'MISSING_VERSIONS_IN_FILE_SYSTEM', versionsMissingFromFieldSystem: missing})
}

/** Deletes folders without a recorded version, and versions without a folder. */
export async function cleanupOrphanedEngines() {
  try {
    if (!getRecorded().length || !(await pathExists(webappRootPath))) return
    const entries = await readDir(webappRootPath)
    const known = new Set([...getRecorded(), ...foldersInUse])
    const orphans = entries.filter(entry => entry.isDirectory() && !known.has(entry.name))
    const deletions = await Promise.all(orphans.map(({name}) => deleteFolder(name)))
    await forgetMissingVersions()
    logInfo('APP_DEBUG', {
      cleanupStage: 'COMPLETED',
      totalOrphaned: orphans.length,
      successfulDeletions: deletions.filter(Boolean).length,
      failedDeletions: deletions.filter(isDeleted => !isDeleted).length,
    })
  } catch (error) {
    logFailure('UNEXPECTED_ERROR', error, 'Unknown error', {cleanupStage: 'ERROR'})
  }
}

/** Removes the records of all versions except the newest and the active one. */
export function dropSupersededVersions() {
  const {activeVersionUUID, latestEtag, getVersionForEtag, deleteVersion} = useOnDeviceWebAppSystem.getState()
  const kept = [activeVersionUUID, getVersionForEtag(latestEtag)?.versionUUID]
  const versionsToRemove = getRecorded().filter(versionUUID => !kept.includes(versionUUID))
  if (!versionsToRemove.length) return
  logInfo('APP_DEBUG', {cleanupStage: 'REMOVING_STATE_VERSIONS', versionsToRemove})
  for (const versionUUID of versionsToRemove) {
    deleteVersion(versionUUID)
    logDebug('APP_DEBUG', {cleanupStage: 'REMOVED_STATE_VERSION', versionUUID})
  }
}
