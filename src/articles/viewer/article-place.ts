import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'

/** What the article viewer is opened with; while one swipes it follows the article on screen. */
export interface ArticleViewerParams {
  publicationIdentifier: PublicationIdentifier
  /** What can be read, in groups: sections, or all of it. */
  pages: WebViewPublicationPage[][]
  /** Selects the group, and in an edition made for the screen the page. */
  publicationPageId: number
  /** Selects the article of a printed edition. */
  contentId?: number
}

export interface ArticlePlace {
  page: WebViewPublicationPage
  group: WebViewPublicationPage[]
  indexInSection: number
  /** Among all pages of all groups. */
  pageIndex: number
  /** The route names an article that is there. */
  isKnown: boolean
}

/** Where one is in what can be read; nothing where there is nothing. An article that isn't there counts as the first. */
export function findArticlePlace(
  {pages: groups, publicationPageId, contentId}: ArticleViewerParams,
  isReplica: boolean,
): ArticlePlace | undefined {
  const holder = groups.find(pages => pages.some(page => page.publicationPageId === publicationPageId))
  const group = holder ?? groups.find(({length}) => length > 0) ?? []
  // An article of a printed page bears its content id as page id.
  const wanted = isReplica ? contentId : publicationPageId
  const found = group.findIndex(page => page.publicationPageId === wanted)
  const indexInSection = Math.max(found, 0)
  const page = group[indexInSection]
  return page && {page, group, indexInSection, pageIndex: groups.flat().indexOf(page), isKnown: Boolean(holder) && found >= 0}
}
