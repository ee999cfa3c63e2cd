import {isValidPageAsset} from '#/catalogue/manifest/asset-kinds'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import {getDir, toFileUri} from '#/core/file-system/paths'
import {files} from '#/platform/files'

/** What the pages are drawn from; a bundle has its own folder, whose inside only its pages know. */
const getPagePaths = (manifest: ManifestV1) =>
  manifest.isHtmlBundle
    ? [manifest.publicationFolderPath]
    : manifest.pages
        .flatMap(({pageAssets = []}) => pageAssets.filter(isValidPageAsset))
        .flatMap(asset => manifest.getPageResultingPath(asset) ?? [])

async function listPaths(folder: string) {
  const {exists} = await files.getInfo(toFileUri(folder))
  return exists ? (await files.list(toFileUri(folder))).map(name => `${folder}/${name}`) : []
}

/** Whether pages of a complete edition are gone: systems clear storage, and so do people. Old editions can't be had again. */
export async function hasLostPages(manifest?: AManifest) {
  if (!manifest) return true
  if (!(manifest instanceof ManifestV1)) return false
  const paths = getPagePaths(manifest)
  try {
    const present = await Promise.all([...new Set(paths.map(getDir))].map(listPaths))
    const here = new Set(present.flat())
    return paths.some(path => !here.has(path))
  } catch {
    return false
  }
}
