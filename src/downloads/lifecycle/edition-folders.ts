import {getFolderNames} from '#/catalogue/manifest/edition-folders'
import {htmlBundleRootPath, readerEnginesPath} from '#/core/file-system/app-paths'
import {listPaths} from '#/core/file-system/directories'
import {selectDownloadInProgress, selectDownloadPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {otherWindows} from '#/platform/other-windows'

/**
 * Whether the path is that of a partially received file (`.part`), or of an archive that hasn't been unpacked and deleted yet
 * (`.zip`).
 */
export const isTransferFile = (path: string) => /\.(zip|part)$/.test(path)

/**
 * Finds the folders of these editions, with all their versions. An edition is stored in the folder of its reader engine, or in
 * the folder for HTML bundles.
 */
export async function findFoldersOf(publicationIds: string[]) {
  const folderNames = new Set<string>(publicationIds.flatMap(getFolderNames))
  // Beside the folders of the engines are archives of engines that aren't unpacked yet.
  const engineFolders = (await listPaths(readerEnginesPath)).filter(path => !isTransferFile(path))
  const folders = (await Promise.all([htmlBundleRootPath, ...engineFolders].map(listPaths))).flat()
  return folders.filter(folder => folderNames.has(folder.slice(folder.lastIndexOf('/') + 1)))
}

/**
 * Whether files without a record can be deleted as leftovers. During a download, or while another browser window is open, they
 * may be new files. If no edition has a record, the stored state was lost, so all files are kept.
 */
export const canDetectLeftovers = async () =>
  selectNow(selectDownloadPublicationIdentifiers).length > 0 &&
  !selectNow(selectDownloadInProgress) &&
  !(await otherWindows.areOpen())
