import type {AManifest} from '#/catalogue/manifest/manifest'
import {toFileUri} from '#/core/file-system/paths'
import {preparePreview} from '#/reader/printed-pages/preview-image'

/** Decodes the preview of the first page while the reader screen is being opened. */
export async function prepareFirstPreview(manifest: AManifest, pageIndex: number) {
  const page = manifest.isReplica ? manifest.pages[pageIndex] : undefined
  if (page) await preparePreview(toFileUri(manifest.getPreviewPath(page.publicationPageId)))
}

/** Not needed in browsers, which load the libraries fast enough. */
export const warmUpLibraries = async () => undefined
