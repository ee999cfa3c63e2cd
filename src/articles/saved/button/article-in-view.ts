import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'

/** The first article of the page in view, of two pages the left one. */
export function findArticleInView(
  {pagesToTurn}: Pick<AManifest, 'pagesToTurn'>,
  metadata: Pick<AMetadata, 'getPage'> | undefined,
  [left = -1]: number[],
) {
  const publicationPageId = pagesToTurn[left]?.publicationPageId
  const first = publicationPageId === undefined ? undefined : metadata?.getPage(publicationPageId)?.content[0]
  return {publicationPageId, contentId: first?.contentId, contentReference: first?.metadata.contentReference}
}
