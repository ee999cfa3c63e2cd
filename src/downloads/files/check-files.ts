import type {AManifest} from '#/catalogue/manifest/manifest'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import {listPaths} from '#/core/file-system/directories'
import {pathExists} from '#/core/file-system/files'
import {getDir} from '#/core/file-system/paths'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {getAllDownloadableAssets} from '#/downloads/files/edition-files'

/** The folder of a bundle also contains other files, so only a page shows that the archive was unpacked there. */
async function hasPagesOfBundle({pages, getHtmlBundlePagePath}: AManifest) {
  const paths = pages.flatMap(({pageIndexPath}) => (pageIndexPath ? getHtmlBundlePagePath(pageIndexPath) : []))
  for (const path of paths) if (await pathExists(path)) return true
  return !paths.length
}

/** The path to look for: the folder of an unpacked archive, otherwise the file. */
const getExpectedPath = ({zipPath, resultingPath}: ADownloadableFile) => zipPath ?? resultingPath

async function compareWithFolders(manifest: AManifest) {
  const files = getAllDownloadableAssets(manifest)
  const present = await Promise.all([...new Set(files.map(file => getDir(getExpectedPath(file))))].map(listPaths))
  const here = new Set(present.flat())
  if (!(await hasPagesOfBundle(manifest))) here.delete(manifest.HTMLBundlePublicationFolderPath)
  const isHere = (file: ADownloadableFile) => here.has(getExpectedPath(file))
  return {present: files.filter(isHere), missing: files.filter(file => !isHere(file))}
}

/**
 * Finds out which files of a complete edition are still on the device. The system or the user may have deleted some. Editions in
 * the old format can't be fetched again, so nothing is reported as missing for them.
 */
export async function checkFiles(manifest: AManifest) {
  const unknown = {present: [], missing: []}
  return manifest instanceof ManifestV1 ? compareWithFolders(manifest).catch(() => unknown) : unknown
}
