import {webappRootPath} from '#/core/file-system/app-paths'
import {readDir} from '#/core/file-system/directories'
import {deletePath, pathExists} from '#/core/file-system/files'
import {otherWindows} from '#/platform/other-windows'

import {foldersInUse} from './download-manifest'
import {getManifestPathForVersion, getVersionDirectory} from './engine-paths'
import {logDebug, logFailure, logInfo} from './log'
import {useOnDeviceWebAppSystem} from './versions'

const getStoredVersionUUIDs = () => Object.keys(useOnDeviceWebAppSystem.getState().versions)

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
export async function removeMissingVersions() {
  const versionUUIDs = getStoredVersionUUIDs()
  const hasManifest = await Promise.all(versionUUIDs.map(versionUUID => pathExists(getManifestPathForVersion(versionUUID))))
  const missingVersionUUIDs = versionUUIDs.filter((_, index) => !hasManifest[index])
  if (!missingVersionUUIDs.length) return
  missingVersionUUIDs.forEach(useOnDeviceWebAppSystem.getState().deleteVersion)
  // The name of this log field is misspelled, but must not change.
  logInfo('APP_DEBUG', {cleanupStage: 'MISSING_VERSIONS_IN_FILE_SYSTEM', versionsMissingFromFieldSystem: missingVersionUUIDs})
}

/** Deletes folders of web apps ("engines") whose version isn't in the store, and versions in the store that have no folder. */
export async function cleanupOrphanedEngines() {
  try {
    // Before the persisted versions are loaded, the store is empty, and all folders would seem to be unused.
    if (!getStoredVersionUUIDs().length) return
    if (!(await pathExists(webappRootPath))) return
    // Another browser window may use a version that this window doesn't know.
    const entries = (await otherWindows.areOpen()) ? [] : await readDir(webappRootPath)
    const usedFolders = new Set([...getStoredVersionUUIDs(), ...foldersInUse])
    const orphanedFolders = entries.filter(entry => entry.isDirectory() && !usedFolders.has(entry.name))
    const deletions = await Promise.all(orphanedFolders.map(({name}) => deleteFolder(name)))
    await removeMissingVersions()
    logInfo('APP_DEBUG', {
      cleanupStage: 'COMPLETED',
      totalOrphaned: orphanedFolders.length,
      successfulDeletions: deletions.filter(Boolean).length,
      failedDeletions: deletions.filter(isDeleted => !isDeleted).length,
    })
  } catch (error) {
    logFailure('UNEXPECTED_ERROR', error, 'Unknown error', {cleanupStage: 'ERROR'})
  }
}

/**
 * Removes all versions from the store except the newest and the active one. `cleanupOrphanedEngines` then deletes their folders.
 */
export function removeSupersededVersions() {
  const {activeVersionUUID, latestEtag, getVersionForEtag, deleteVersion} = useOnDeviceWebAppSystem.getState()
  const keptVersionUUIDs = [activeVersionUUID, getVersionForEtag(latestEtag)?.versionUUID]
  const versionsToRemove = getStoredVersionUUIDs().filter(versionUUID => !keptVersionUUIDs.includes(versionUUID))
  if (!versionsToRemove.length) return
  logInfo('APP_DEBUG', {cleanupStage: 'REMOVING_STATE_VERSIONS', versionsToRemove})
  for (const versionUUID of versionsToRemove) {
    deleteVersion(versionUUID)
    logDebug('APP_DEBUG', {cleanupStage: 'REMOVED_STATE_VERSION', versionUUID})
  }
}
