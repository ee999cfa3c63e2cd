import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {getPublicationPageIndex} from '#/core/device-keys/reading-positions'
import {preparePreview} from '#/reader/page-view/preview-image'
import {toFileUri} from '#/reader/page-view/stored-file'

/** Has the picture of the page where an edition opens ready by the time that its screen stands. */
export async function prepareFirstPage({publicationId}: PublicationIdentifier) {
  const [manifest, index] = await Promise.all([getPublicationManifest(publicationId), getPublicationPageIndex(publicationId)])
  const page = manifest?.isReplica ? manifest.pages[index] : undefined
  if (manifest && page) preparePreview(toFileUri(manifest.getPreviewPath(page.publicationPageId)))
}
