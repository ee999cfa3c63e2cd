import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'

/** Route parameters of the article viewer. They change when the user swipes to another article. */
export interface ArticleViewerParams {
  publicationIdentifier: PublicationIdentifier
  /** The articles between which the user can swipe, grouped by section or all in one group. */
  pages: WebViewPublicationPage[][]
  /** Selects the group in `pages` and, in digital editions, the article. */
  publicationPageId: number
  /** Selects the article in a printed edition. */
  contentId?: number
}

export interface ArticlePosition {
  page: WebViewPublicationPage
  /** The articles of the section, or all articles if they aren't grouped by section. */
  sectionArticles: WebViewPublicationPage[]
  indexInSection: number
  /** Index of `page` among the articles of all groups. */
  pageIndex: number
  /** If false, the selected article doesn't exist, and `page` is another article. */
  isSelectedArticleFound: boolean
}

/** Finds the selected article. If it doesn't exist, the first article is returned, or undefined if there are none. */
export function findArticlePosition(
  {pages: groups, publicationPageId, contentId}: ArticleViewerParams,
  isReplica: boolean,
): ArticlePosition | undefined {
  const selectedGroup = groups.find(pages => pages.some(page => page.publicationPageId === publicationPageId))
  const sectionArticles = selectedGroup ?? groups.find(({length}) => length > 0) ?? []
  // The articles of a printed edition have their content id as `publicationPageId`. There, the parameter `publicationPageId` is
  // the content id of any article in the section, and `contentId` selects the article.
  const selectedPageId = isReplica ? contentId : publicationPageId
  const selectedIndex = sectionArticles.findIndex(page => page.publicationPageId === selectedPageId)
  const indexInSection = Math.max(selectedIndex, 0)
  const page = sectionArticles[indexInSection]
  return (
    page && {
      page,
      sectionArticles,
      indexInSection,
      pageIndex: groups.flat().indexOf(page),
      isSelectedArticleFound: Boolean(selectedGroup) && selectedIndex >= 0,
    }
  )
}
