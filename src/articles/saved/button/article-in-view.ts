import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'

/** Returns the first article of the page on screen, or of the left page if two pages are displayed. */
export function findArticleInView(
  {pagesToTurn}: Pick<AManifest, 'pagesToTurn'>,
  metadata: Pick<AMetadata, 'getPage'> | undefined,
  [left = -1]: number[],
) {
  const publicationPageId = pagesToTurn[left]?.publicationPageId
  const first = publicationPageId === undefined ? undefined : metadata?.getPage(publicationPageId)?.content[0]
  return {publicationPageId, contentId: first?.contentId, contentReference: first?.metadata.contentReference}
}
