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
 * Removes versions from the store if their files were deleted together with the app's data folder. This checks for the manifest
 * and not for the folder, because a download in progress may have created the folder again.
 */
export async function forgetMissingVersions() {
  const recorded = getRecorded()
  const exists = await Promise.all(recorded.map(versionUUID => pathExists(getManifestPathForVersion(versionUUID))))
  const missing = recorded.filter((_, index) => !exists[index])
  if (!missing.length) return
  missing.forEach(useOnDeviceWebAppSystem.getState().deleteVersion)
  logInfo('APP_DEBUG', {cleanupStage: 'MISSING_VERSIONS_IN_FILE_SYSTEM', versionsMissingFromFieldSystem: missing})
}

/** Deletes folders that belong to no version in the store, and versions in the store that have no folder. */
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

/** Removes all versions from the store except the newest and the active one. */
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
