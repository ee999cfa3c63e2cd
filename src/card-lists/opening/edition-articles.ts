import {findArticlePage} from '#/articles/opening/find-article'
import {openSingleArticleViewer} from '#/articles/opening/open-single-article'
import type {ExternalLinkedContent} from '#/backend/card-lists/card-list.types'
import {EDownloadType} from '#/backend/downloads/download-words'
import {TError} from '#/backend/errors/coded-error'
import {getWebViewPublicationPages} from '#/catalogue/formats/web-view-pages'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import {openEdition} from '#/catalogue/open-edition/open-edition'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {isSafePathSegment} from '#/catalogue/safe-names'
import {EAnalyticsEvent} from '#/core/events/event-names'
import type {NavigationRoute} from '#/core/navigation/container'
import {navigateAbove} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'
import {addToPubQueue} from '#/downloads/actions'
import type {WithDownloads} from '#/downloads/download.types'
import {selectSinglePublicationPageIsDownloaded} from '#/downloads/state/page-selectors'
import {reportArticle} from '#/reader/edition/reading-report'

/** Files on the device are named after these ids. */
function getArticle({publicationId: named, publicationPageId, contentId}: ExternalLinkedContent) {
  const {publicationId, contentPackageId, downloadToken = ''} = named ?? {}
  if (!isSafePathSegment(publicationId) || !isSafePathSegment(contentPackageId)) {
    throw new TError('E14001', new Error('The card names no edition'))
  }
  const id: PublicationIdentifier = {
    publicationId: String(publicationId),
    contentPackageId: String(contentPackageId),
    downloadToken: String(downloadToken),
  }
  return {id, filters: {publicationPageId, contentId} as ArticleFilter}
}

/** Another article viewer below gives way; else the list that the card stands on does, unless it is a tab. */
export function keepBelowArticle(routes: NavigationRoute[]) {
  const viewer = routes.findIndex(({name}) => name === EAppRouteName.ARTICLE_VIEWER)
  if (viewer >= 0) return routes.slice(0, viewer)
  return routes.at(-1)?.name === EAppRouteName.TAB_NAVIGATOR ? routes : routes.slice(0, -1)
}

/** Opens the edition at the article, among all others. */
export async function openInArticleViewer(content: ExternalLinkedContent) {
  const {id, filters} = getArticle(content)
  const manifest = await openEdition(id.publicationId).manifest
  const page = manifest && findArticlePage(manifest, filters)
  if (!page) throw new Error('The article is not on the device')
  reportArticle(id, EAnalyticsEvent.OPENED_ARTICLE_VIEWER, page, {pageNumber: page.pageNumber})
  navigateAbove(keepBelowArticle, EAppRouteName.ARTICLE_VIEWER, {
    pages: [getWebViewPublicationPages(manifest, 0)],
    publicationPageId: page.publicationPageId,
    publicationIdentifier: id,
    contentId: filters.contentId,
  })
}

/** Opens the article by itself; where the device lacks it, it is fetched first. */
export async function openSingleArticle(content: ExternalLinkedContent) {
  const article = getArticle(content)
  const {id, filters} = article
  const manifest = await openEdition(id.publicationId).manifest
  if (manifest) {
    const page = findArticlePage(manifest, filters)
    if (!page) throw new TError('E04001')
    const isHere = selectSinglePublicationPageIsDownloaded(id, page, manifest.readerVersion, manifest.format)
    if (isHere(Store.getState<WithDownloads>()!)) return openSingleArticleViewer(article)
  }
  const request = {...article, isSingleArticleOpen: true, openAfterDownloading: false}
  await Store.dispatch(addToPubQueue({...request, downloadType: EDownloadType.MANUAL_DOWNLOAD}))
}
