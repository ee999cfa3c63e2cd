import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getAllManifests, hasStoredManifest} from '#/catalogue/stored-manifests'
import {IMPORTANT_NG_ASSETS} from '#/core/constants'
import {FileLog} from '#/core/file-log/file-log'
import {getNGZipFolderPath, readerEnginesPath} from '#/core/file-system/app-paths'
import {listPaths} from '#/core/file-system/directories'
import {Store} from '#/core/store/store'
import {deleteNextGen} from '#/downloads/actions'
import {isFileBeingHandled} from '#/downloads/asset-queue/file-handling'
import {zipHasImportantAssets} from '#/downloads/files/important-assets'
import {canDetectLeftovers, isTransferFile} from '#/downloads/lifecycle/edition-folders'
import {withNewDownloadsBlocked} from '#/downloads/lifecycle/removals'
import {selectNextGenDownloadState, selectNextGenIds} from '#/downloads/state/file-selectors'
import {finishedZippableDownload} from '#/downloads/state/predicates'
import {
  selectDownloadPublicationIdentifiers,
  selectIsDownloaded,
  selectIsDownloading,
} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {deleteFromDataFolder} from '#/downloads/transfer/delete-from-data-folder'
import {otherWindows} from '#/platform/other-windows'

/** Marks a reader engine with missing files as not downloaded, so that the next edition fetches it again. */
export async function checkAndCorrectNextGenDownloadState(readerVersion: string) {
  if (!finishedZippableDownload(selectNow(selectNextGenDownloadState(readerVersion)))) return
  if (await zipHasImportantAssets(getNGZipFolderPath(readerVersion), IMPORTANT_NG_ASSETS)) return
  await Store.dispatch(deleteNextGen(readerVersion))
}

/**
 * Returns the versions of the reader engine (the script that renders the pages) that an edition uses. Returns `unknown` if the
 * edition has files but no readable manifest.
 */
async function getEngineVersions(id: PublicationIdentifier) {
  // While an edition is being updated, it has a second manifest for the new version.
  const versions = (await getAllManifests(id.publicationId)).map(({readerVersion}) => String(readerVersion))
  if (versions.length) return versions
  const hasFiles =
    selectNow(selectIsDownloading(id)) || selectNow(selectIsDownloaded(id)) || (await hasStoredManifest(id.publicationId))
  return hasFiles ? ['unknown'] : []
}

/** Selects the engine versions that no edition uses. If the engine of any edition is unknown, all versions are kept. */
async function getAllNextGensToBeRemoved(versions: string[], ids: PublicationIdentifier[]) {
  const usedVersions = (await Promise.all(ids.map(getEngineVersions))).flat()
  return usedVersions.includes('unknown') ? [] : versions.filter(version => !usedVersions.includes(version))
}

async function removeNextGen(ngVersion: string) {
  await Store.dispatch(deleteNextGen(ngVersion))
  FileLog.log('DELETING NG FOLDER', {ngVersion})
  await deleteFromDataFolder(getNGZipFolderPath(ngVersion))
}

/**
 * Returns the versions of all reader engines on the device, even if the process was killed before their records were persisted.
 */
async function findNextGens() {
  // During a download, for example, a folder without a record may belong to a new engine, so only recorded engines are returned.
  const paths = (await canDetectLeftovers()) ? await listPaths(readerEnginesPath) : []
  const engineFolders = paths.filter(path => !isTransferFile(path))
  // The folder names consist of a prefix and the version of the engine.
  const pathWithoutVersion = getNGZipFolderPath('')
  const versionsOnDevice = engineFolders.map(path => path.replace(pathWithoutVersion, ''))
  return [...new Set([...selectNow(selectNextGenIds), ...versionsOnDevice])]
}

/** Removes unused reader engines ("next gen" in older names) and returns their number. */
export const purgeNextGen = withNewDownloadsBlocked(async () => {
  try {
    // Another browser window may have fetched an engine for a new version of an edition.
    if (await otherWindows.areOpen()) return 0
    const unusedVersions = await getAllNextGensToBeRemoved(await findNextGens(), selectNow(selectDownloadPublicationIdentifiers))
    // A worker may still be unpacking the engine of a cancelled download.
    const removableVersions = unusedVersions.filter(version => !isFileBeingHandled(`${getNGZipFolderPath(version)}.zip`))
    await Promise.all(removableVersions.map(removeNextGen))
    return removableVersions.length
  } catch {
    return 0
  }
})
