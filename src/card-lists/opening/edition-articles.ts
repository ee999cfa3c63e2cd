import {findArticlePage} from '#/articles/opening/find-article'
import {openOrDownloadArticle} from '#/articles/opening/open-single-article'
import type {ExternalLinkedContent} from '#/backend/card-lists/card-list.types'
import {TError} from '#/backend/errors/coded-error'
import {getWebViewPublicationPages} from '#/catalogue/formats/web-view-pages'
import {loadEdition} from '#/catalogue/open-edition/load-edition'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {isSafePathSegment} from '#/catalogue/safe-names'
import {EAnalyticsEvent} from '#/core/events/event-names'
import type {NavigationRoute} from '#/core/navigation/container'
import {navigateAbove} from '#/core/navigation/navigation-service'
import {openUnlessSuperseded, type OpenRequest} from '#/core/navigation/open-request'
import {EAppRouteName} from '#/core/navigation/routes'
import {isAnotherVersionOffered} from '#/downloads/edition/manifest-choice'
import {fetchMissingFiles} from '#/downloads/show/fetch-missing-files'
import {selectIsEditionComplete} from '#/downloads/state/page-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {reportArticleEvent} from '#/reader/edition/reading-report'

/** Reads the manifest from the device. Returns undefined if it is missing. Nothing is displayed yet. */
const readManifest = ({publicationId}: PublicationIdentifier) => loadEdition(publicationId).manifest

/**
 * Returns the id of the card's edition, and the ids that select the article in it (`filters`). Throws if the edition's id can't
 * be used in a file name.
 */
function getArticleIds({publicationId: rawId, publicationPageId, contentId}: ExternalLinkedContent) {
  const {publicationId, contentPackageId, downloadToken = ''} = rawId ?? {}
  if (!isSafePathSegment(publicationId) || !isSafePathSegment(contentPackageId)) {
    throw new TError('E14001', new Error('The card has no valid edition id'))
  }
  const id: PublicationIdentifier = {
    publicationId: String(publicationId),
    contentPackageId: String(contentPackageId),
    downloadToken: String(downloadToken),
  }
  return {id, filters: {publicationPageId, contentId}}
}

/**
 * Returns the routes that stay below a new article viewer. It replaces an article viewer that is already open, with all screens
 * above it. Otherwise it replaces the top screen, unless this is the screen with the app's tabs.
 */
export function getRoutesBelowArticle(routes: NavigationRoute[]) {
  const viewerIndex = routes.findIndex(({name}) => name === EAppRouteName.ARTICLE_VIEWER)
  if (viewerIndex >= 0) return routes.slice(0, viewerIndex)
  const areTabsOnTop = routes.at(-1)?.name === EAppRouteName.TAB_NAVIGATOR
  return areTabsOnTop ? routes : routes.slice(0, -1)
}

/** Opens an article in the article viewer, where the user can also swipe to the other articles of the edition. */
export async function openEditionAtArticle(content: ExternalLinkedContent, openRequest: OpenRequest) {
  const {id, filters} = getArticleIds(content)
  const manifest = await readManifest(id)
  // Manifests are stored separately from the other files of an edition.
  const isOnlyManifestMissing = !manifest && selectNow(selectIsEditionComplete(id))
  // `openSingleArticle()` downloads the manifest and then opens the article.
  if (isOnlyManifestMissing) return openSingleArticle(content, openRequest)
  const page = manifest && findArticlePage(manifest, filters)
  if (!page) throw new Error('The article is not on the device')
  openUnlessSuperseded(openRequest, () => {
    reportArticleEvent(id, EAnalyticsEvent.OPENED_ARTICLE_VIEWER, page, {pageNumber: page.pageNumber})
    const allPages = getWebViewPublicationPages(manifest, /* startPageIndex */ 0)
    navigateAbove(getRoutesBelowArticle, EAppRouteName.ARTICLE_VIEWER, {
      // The viewer expects groups of articles. Here, all articles are in one group.
      pages: [allPages],
      // These ids select the article that is displayed first.
      publicationPageId: page.publicationPageId,
      publicationIdentifier: id,
      contentId: filters.contentId,
    })
  })
  await fetchMissingFiles(id, manifest)
}

/** Opens a single article, and downloads it first if necessary. */
export async function openSingleArticle(content: ExternalLinkedContent, openRequest: OpenRequest) {
  const articleRequest = {...getArticleIds(content), openRequest}
  const manifest = await readManifest(articleRequest.id)
  const page = manifest && findArticlePage(manifest, articleRequest.filters)
  const isMissingInStoredVersion = manifest && !page
  // Another version, which a download would fetch, may contain the article.
  if (isMissingInStoredVersion && !(await isAnotherVersionOffered(articleRequest.id))) throw new TError('E04001')
  await openOrDownloadArticle(articleRequest, manifest, page)
}
