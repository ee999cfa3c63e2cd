import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'

/** The first article on screen. If two pages are shown, the left one is used. */
export function findArticleInView(
  {pagesToTurn}: Pick<AManifest, 'pagesToTurn'>,
  metadata: Pick<AMetadata, 'getPage'> | undefined,
  [left = -1]: number[],
) {
  const publicationPageId = pagesToTurn[left]?.publicationPageId
  const first = publicationPageId === undefined ? undefined : metadata?.getPage(publicationPageId)?.content[0]
  return {publicationPageId, contentId: first?.contentId, contentReference: first?.metadata.contentReference}
}
