import {getFolderNames} from '#/catalogue/manifest/edition-folders'
import {htmlBundleRootPath, nextGenRootPath} from '#/core/file-system/app-paths'
import {listPaths} from '#/core/file-system/directories'
import {selectDownloadInProgress, selectDownloadPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {otherWindows} from '#/platform/other-windows'

/** Whether a file is an archive that isn't unpacked yet, or partially received. */
export const isTransferred = (path: string) => /\.(zip|part)$/.test(path)

/** Finds the folders of all versions of some editions, below any reader engine. */
export async function findFoldersOf(publicationIds: string[]) {
  const names = new Set<string>(publicationIds.flatMap(getFolderNames))
  const engines = (await listPaths(nextGenRootPath)).filter(path => !isTransferred(path))
  const folders = (await Promise.all([htmlBundleRootPath, ...engines].map(listPaths))).flat()
  return folders.filter(folder => names.has(folder.slice(folder.lastIndexOf('/') + 1)))
}

/**
 * Whether unknown files can be deleted. Files of a running download, or of another window, look the same, and so do all editions
 * if the stored state couldn't be read.
 */
export const canDetectLeftovers = async () =>
  selectNow(selectDownloadPublicationIdentifiers).length > 0 &&
  !selectNow(selectDownloadInProgress) &&
  !(await otherWindows.areOpen())
