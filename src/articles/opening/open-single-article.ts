import {EDownloadType} from '#/backend/downloads/download-enums'
import {TError} from '#/backend/errors/coded-error'
import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import {loadEdition} from '#/catalogue/open-edition/load-edition'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {isInternetAccessible} from '#/core/device/connection-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {pathExists} from '#/core/file-system/files'
import {getCurrentRoute} from '#/core/navigation/current-route'
import {navigate} from '#/core/navigation/navigation-service'
import {openUnlessSuperseded, type OpenRequest} from '#/core/navigation/open-request'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'
import {addToPubQueue} from '#/downloads/actions'
import {fetchMissingFiles} from '#/downloads/show/fetch-missing-files'
import {selectIsEditionComplete, selectSinglePublicationPageIsDownloaded} from '#/downloads/state/page-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {reportArticleEvent} from '#/reader/edition/reading-report'

import {findArticlePage} from './find-article'

interface ArticleOfEdition {
  id: PublicationIdentifier
  filters: ArticleFilter
  openRequest?: OpenRequest
}

/**
 * Opens an article without the rest of its edition. Does nothing if the edition isn't on the device. Throws if the edition
 * doesn't contain the article.
 */
export async function openSingleArticleViewer({id, filters, openRequest}: ArticleOfEdition) {
  const manifest = await loadEdition(id.publicationId).manifest
  if (!manifest) return
  const page = findArticlePage(manifest, filters)
  if (!page) throw new TError('E04001')
  const {pageNumber, publicationPageId} = page
  openUnlessSuperseded(openRequest, () => {
    // Impatient users tap twice while the article is being downloaded. The second tap must not open the article again.
    if (isArticleOpen(id, publicationPageId)) return
    reportArticleEvent(id, EAnalyticsEvent.OPENED_ARTICLE_VIEWER, page, {pageNumber})
    navigate(EAppRouteName.SINGLE_ARTICLE_VIEWER, {
      publicationIdentifier: id,
      // The viewer expects groups of articles.
      pages: [[page]],
      publicationPageId,
      contentId: filters.contentId,
    })
  })
}

function isArticleOpen({publicationId}: PublicationIdentifier, publicationPageId: number) {
  const {name, params} = getCurrentRoute() ?? {}
  if (name !== EAppRouteName.SINGLE_ARTICLE_VIEWER) return false
  const articleParams = params as {publicationIdentifier: PublicationIdentifier; publicationPageId: number}
  const isSameEdition = articleParams.publicationIdentifier.publicationId === publicationId
  return isSameEdition && articleParams.publicationPageId === publicationPageId
}

/**
 * Whether an article can be displayed without a download. While the device is offline, missing files are ignored, because they
 * couldn't be downloaded anyway.
 */
export async function isArticleAvailable(id: PublicationIdentifier, manifest: AManifest, page: WebViewPublicationPage) {
  if (!selectNow(selectSinglePublicationPageIsDownloaded(id, page, manifest.readerVersion, manifest.format))) return false
  return manifest.isHtmlBundle || !isInternetAccessible() || pathExists(page.pageSource)
}

/**
 * Opens an article that is on the device. If its whole edition has been downloaded before, files that are missing now are
 * downloaded again.
 */
export async function openAvailableArticle(article: ArticleOfEdition, manifest: AManifest) {
  const {id: editionId} = article
  await openSingleArticleViewer(article)
  if (selectNow(selectIsEditionComplete(editionId))) await fetchMissingFiles(editionId, manifest)
}

/** Opens an article. If it isn't on the device, it is downloaded first and opens afterwards. */
export async function openOrDownloadArticle(article: ArticleOfEdition, manifest?: AManifest, page?: WebViewPublicationPage) {
  if (manifest && page && (await isArticleAvailable(article.id, manifest, page))) {
    await openAvailableArticle(article, manifest)
    return 'opened'
  }
  const downloadType = EDownloadType.MANUAL_DOWNLOAD
  // `isSingleArticleOpen` opens the article after the download. `openAfterDownloading` would open the whole edition.
  await Store.dispatch(addToPubQueue({...article, downloadType, isSingleArticleOpen: true, openAfterDownloading: false}))
  return 'requested'
}
