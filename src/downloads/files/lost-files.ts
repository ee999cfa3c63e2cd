import type {AManifest} from '#/catalogue/manifest/manifest'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import {listPaths} from '#/core/file-system/directories'
import {pathExists} from '#/core/file-system/files'
import {getDir} from '#/core/file-system/paths'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {getAllDownloadableAssets} from '#/downloads/files/edition-files'

/** The folder of a bundle has other files too: only a page tells that its archive has been unpacked there. */
async function hasPagesOfBundle({pages, getHtmlBundlePagePath}: AManifest) {
  const paths = pages.flatMap(({pageIndexPath}) => (pageIndexPath ? getHtmlBundlePagePath(pageIndexPath) : []))
  for (const path of paths) if (await pathExists(path)) return true
  return !paths.length
}

/** Whether a file of an edition is on the device, or what was in it. */
export const isFileHere = async ({zipPath, resultingPath}: ADownloadableFile, manifest: AManifest) =>
  (await pathExists(zipPath ?? resultingPath)) &&
  (zipPath !== manifest.HTMLBundlePublicationFolderPath || hasPagesOfBundle(manifest))

/**
 * Whether files of a complete edition are gone: systems clear storage, and so do people. What lies in an unpacked archive
 * is known only to its pages; old editions can't be had again.
 */
export async function hasLostFiles(manifest: AManifest) {
  if (!(manifest instanceof ManifestV1)) return false
  const paths = getAllDownloadableAssets(manifest).map(file => file.zipPath ?? file.resultingPath)
  try {
    const present = await Promise.all([...new Set(paths.map(getDir))].map(listPaths))
    const here = new Set(present.flat())
    return paths.some(path => !here.has(path)) || !(await hasPagesOfBundle(manifest))
  } catch {
    return false
  }
}
