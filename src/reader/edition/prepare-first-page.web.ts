import type {AManifest} from '#/catalogue/manifest/manifest'
import {toFileUri} from '#/core/file-system/paths'
import {preparePreview} from '#/reader/page-view/preview-image'

/** Has the picture of the page where an edition opens ready by the time that its screen stands. */
export async function preparePreviewOf(manifest: AManifest, pageIndex: number) {
  const page = manifest.isReplica ? manifest.pages[pageIndex] : undefined
  if (page) await preparePreview(toFileUri(manifest.getPreviewPath(page.publicationPageId)))
}

/** Browsers run what they have fetched quickly enough. */
export const runLibraries = async () => undefined
