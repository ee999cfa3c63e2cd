import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'

/** Returns the first article of the page on screen, or of the left page if two pages are displayed. */
export function findArticleInView(
  {pagesToTurn: swipeablePages}: Pick<AManifest, 'pagesToTurn'>,
  metadata: Pick<AMetadata, 'getPage'> | undefined,
  [firstIndex = -1]: number[],
) {
  const publicationPageId = swipeablePages[firstIndex]?.publicationPageId
  const firstArticle = publicationPageId === undefined ? undefined : metadata?.getPage(publicationPageId)?.content[0]
  return {publicationPageId, contentId: firstArticle?.contentId, contentReference: firstArticle?.metadata.contentReference}
}
