import type {Coordinates} from '#/catalogue/coordinates'
import {type EnrichmentOptions, getPageEnrichments} from '#/catalogue/formats/enrichments'
import {getWebViewPublicationPages as getPages, type WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {ReplicaReaderPublication} from '#/catalogue/manifest/manifest.types'
import type {ManifestData} from '#/catalogue/manifest-records/manifest-data'
import type {RecordedCoordinates} from '#/catalogue/manifest-records/manifest-files'
import {getEditionOfRecord} from '#/catalogue/manifest-records/manifest-paths'
import {EManifestFormat} from '#/core/config/reading-formats'

export const getWebViewPublicationPages = (manifest: ManifestData, startPageIndex?: number) =>
  getPages(getEditionOfRecord(manifest), startPageIndex)

/** Returns the index of the printed page that contains the article `webViewPages[index]`. */
export function getReplicaPageIndexForWebviewPageIndex(
  manifest: ManifestData | undefined,
  webViewPages: WebViewPublicationPage[],
  index: number,
) {
  // The page id of an article is its content id.
  const articleId = webViewPages[index]?.publicationPageId
  const pageIndex = manifest?.pages?.findIndex(({content}) => content?.some(({contentId}) => contentId === articleId))
  return pageIndex === -1 ? undefined : pageIndex
}

/** Converts recorded coordinates to the field names of the publisher's file, which `getPageEnrichments()` expects. */
const toCoordinates = ({pages}: RecordedCoordinates): Coordinates => ({
  Pages: pages.map(({publicationPageId, content}) => ({
    PublicationPageId: publicationPageId,
    Content: content.map(({contentId, startX, startY, width, height}) => ({
      ContentId: contentId,
      StartX: startX,
      StartY: startY,
      Width: width,
      Height: height,
    })),
  })),
})

/**
 * The data with which the replica reader displays printed pages. Files that aren't on the device have no path. "Enrichments"
 * are the icons on articles with a link.
 */
export function getReplicaReaderPublication(
  manifest: ManifestData,
  pdfPageIds: ReadonlySet<number>,
  previewPageIds: ReadonlySet<number>,
  coordinates?: RecordedCoordinates,
  enrichmentOptions?: EnrichmentOptions,
): ReplicaReaderPublication {
  if (manifest.format !== EManifestFormat.REPLICA) throw new Error('Not yet implemented for other format than REPLICA')
  const edition = getEditionOfRecord(manifest)
  const articleAreas = coordinates && toCoordinates(coordinates)
  const pages = edition.pages.map(({publicationPageId: id, pageNumber}) => ({
    publicationPageId: id,
    pageNumber,
    pdfPath: pdfPageIds.has(id) ? edition.getPdfPagePath(id) : null,
    imagePath: previewPageIds.has(id) ? edition.getPreviewPath(id) : null,
    enrichmentCoordinates: enrichmentOptions ? getPageEnrichments(edition, id, articleAreas, enrichmentOptions) : [],
  }))
  return {id: Number(manifest.publicationId), pages}
}
