import {getFolderNames} from '#/catalogue/manifest/edition-folders'
import {htmlBundleRootPath, nextGenRootPath} from '#/core/file-system/app-paths'
import {listPaths} from '#/core/file-system/directories'
import {selectDownloadInProgress, selectDownloadPublicationIdentifiers} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {otherWindows} from '#/platform/other-windows'

/** An archive that isn't unpacked yet, or a part of it. */
export const isTransferred = (path: string) => /\.(zip|part)$/.test(path)

/** The folders of all versions of some editions, whichever engines they lie in. */
export async function findFoldersOf(publicationIds: string[]) {
  const names = new Set<string>(publicationIds.flatMap(getFolderNames))
  const engines = (await listPaths(nextGenRootPath)).filter(path => !isTransferred(path))
  const folders = (await Promise.all([htmlBundleRootPath, ...engines].map(listPaths))).flat()
  return folders.filter(folder => names.has(folder.slice(folder.lastIndexOf('/') + 1)))
}

/**
 * Whether what nobody knows of is of no use. What arrives just now, or is open in another window, would look the same, and
 * so would all editions after the stored state couldn't be read.
 */
export const canTellLeftovers = async () =>
  selectNow(selectDownloadPublicationIdentifiers).length > 0 &&
  !selectNow(selectDownloadInProgress) &&
  !(await otherWindows.areOpen())
