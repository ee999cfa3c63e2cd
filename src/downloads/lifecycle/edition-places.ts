import {getFolderNames} from '#/catalogue/manifest/edition-folders'
import {htmlBundleRootPath, nextGenRootPath} from '#/core/file-system/app-paths'
import {listPaths} from '#/core/file-system/directories'

/** An archive that isn't unpacked yet, or a part of it. */
export const isTransferred = (path: string) => /\.(zip|part)$/.test(path)

/** The folders of all versions of some editions, whichever engines they lie in. */
export async function findFoldersOf(publicationIds: string[]) {
  const names = new Set<string>(publicationIds.flatMap(getFolderNames))
  const engines = (await listPaths(nextGenRootPath)).filter(path => !isTransferred(path))
  const folders = (await Promise.all([htmlBundleRootPath, ...engines].map(listPaths))).flat()
  return folders.filter(folder => names.has(folder.slice(folder.lastIndexOf('/') + 1)))
}
