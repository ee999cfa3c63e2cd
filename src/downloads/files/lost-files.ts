import type {AManifest} from '#/catalogue/manifest/manifest'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import {listPaths} from '#/core/file-system/directories'
import {getDir} from '#/core/file-system/paths'
import {getAllDownloadableAssets} from '#/downloads/files/edition-files'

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
    return paths.some(path => !here.has(path))
  } catch {
    return false
  }
}
