import type {AManifest} from '#/catalogue/manifest/manifest'
import {ManifestVO} from '#/catalogue/manifest/manifest-v0'
import {listPaths} from '#/core/file-system/directories'
import {pathExists} from '#/core/file-system/files'
import {getDir} from '#/core/file-system/paths'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {getAllDownloadableAssets} from '#/downloads/files/edition-files'

/** Whether the archive of an HTML bundle was unpacked. Its folder also contains other files, so this looks for a page. */
async function isBundleUnpacked({pages, getHtmlBundlePagePath}: AManifest) {
  const paths = pages.flatMap(({pageIndexPath}) => (pageIndexPath ? getHtmlBundlePagePath(pageIndexPath) : []))
  for (const path of paths) if (await pathExists(path)) return true
  return !paths.length
}

/** The path to look for: the folder of an unpacked archive, otherwise the file. */
const getExpectedPath = ({zipPath, resultingPath}: ADownloadableFile) => zipPath ?? resultingPath

/** Compares the files of an edition with the content of its folders. */
async function compareWithFolders(manifest: AManifest) {
  const files = getAllDownloadableAssets(manifest)
  const folders = new Set(files.map(file => getDir(getExpectedPath(file))))
  const pathsByFolder = await Promise.all([...folders].map(listPaths))
  const existingPaths = new Set(pathsByFolder.flat())
  // The folder of a bundle also exists if its archive wasn't unpacked.
  if (!(await isBundleUnpacked(manifest))) existingPaths.delete(manifest.HTMLBundlePublicationFolderPath)
  const isStored = (file: ADownloadableFile) => existingPaths.has(getExpectedPath(file))
  return {present: files.filter(isStored), missing: files.filter(file => !isStored(file))}
}

/**
 * Finds out which files of a complete edition still exist on the device. The operating system or the user may have deleted some.
 * Editions in the old format can't be fetched again, so their files are never reported as missing.
 */
export async function checkFiles(manifest: AManifest) {
  const noResult = {present: [], missing: []}
  const isOldFormat = manifest instanceof ManifestVO
  return isOldFormat ? noResult : compareWithFolders(manifest).catch(() => noResult)
}
