/*
 * Opens an article from a link in stages, several of which can end the flow with a logged reason.
 * The link is parsed into ids, and an external id is first resolved by the backend. Then the
 * publication lists are refreshed, so that the edition and its download token can be looked up.
 * What the device holds decides between opening the article at once, queueing a download and
 * giving up. One open request is created at the start and passed along, so that the flow can
 * notice when the user has moved on.
 */
import {all, call, put} from 'redux-saga/effects'

import {findArticlePage} from '#/articles/opening/find-article'
import {isArticleAvailable, openAvailableArticle} from '#/articles/opening/open-single-article'
import {resolveArticleByReference} from '#/backend/article-reference'
import {EDownloadType} from '#/backend/downloads/download-enums'
import {selectHorsSeriesCode, selectRegionCode} from '#/backend/user/user-selectors'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublicationById} from '#/catalogue/publication-lists/list-lookups'
import type {CatalogueState} from '#/catalogue/publication-lists/list-selectors'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {FileLog} from '#/core/file-log/file-log'
import {NavigationLogger} from '#/core/logging/typed-loggers'
import {isSuperseded, createOpenRequest} from '#/core/navigation/open-request'
import {selectPreferredReadingFormat} from '#/core/settings/reader-settings'
import {typedCall, typedSelect} from '#/core/store/typed-effects'
import {addToPubQueue, type openArticleFromDeeplink} from '#/downloads/actions'
import {isAnotherVersionOffered} from '#/downloads/edition/manifest-choice'

import {type ArticleIds, parseArticleDeeplink} from './article-links'
import {refreshPublicationList} from './open-edition-flow'

/** Opens the article that a link refers to, and downloads it first if necessary. */
export function* openArticleFromDeeplinkFlow({payload: link}: ReturnType<typeof openArticleFromDeeplink>) {
  // Must be created before the first step that waits. Otherwise, a screen opened during the
  // backend requests wouldn't count as opened later.
  const openRequest = createOpenRequest()
  const parsedTarget = parseArticleDeeplink(link)
  if (!parsedTarget) return reportArticleOpenFailed(link, 'deeplink is missing the required article identifiers')
  const regionToken = yield* typedSelect(selectRegionCode)
  const supplementToken = yield* typedSelect(selectHorsSeriesCode)
  // A user may lack one of the tokens. Missing ones are dropped, so that no list is requested
  // without a token.
  const downloadTokens = [regionToken, supplementToken].filter(Boolean)

  const articleIds: ArticleIds | undefined =
    'externalId' in parsedTarget ? yield* resolveExternalArticleTarget(parsedTarget.externalId, downloadTokens) : parsedTarget
  if (!articleIds) return reportArticleOpenFailed(link, 'the external content reference did not resolve to an available article')

  // The refreshes run in parallel, and the flow waits for both. A result of `false` is only
  // logged, because the cached list may already contain the edition.
  const refreshResults: boolean[] = yield all(downloadTokens.map(downloadToken => call(refreshPublicationList, downloadToken)))
  if (refreshResults.includes(false)) FileLog.log('openArticleFromDeeplink: publication list refresh failed, using cached list')
  if (isSuperseded(openRequest)) return reportArticleOpenFailed(link, 'the user has opened another screen since')

  const {contentPackageId, publicationId, filters} = articleIds
  // The backend requires a download token when the download is confirmed. It is the token of the publication list that contains
  // the edition.
  const edition = yield* typedSelect((state: CatalogueState) => selectPublicationById(state, publicationId))
  const id = {contentPackageId, publicationId, downloadToken: edition?.downloadToken ?? ''}
  // This must follow the refresh, because the id carries the token just looked up in the lists.
  const availability: Availability = yield* getArticleAvailability(id, filters)
  if (availability === 'pageNotInManifest') {
    return reportArticleOpenFailed(link, 'the article is not part of the edition on the device')
  }
  if (availability === 'needsDownload') {
    // `isSingleArticleOpen` opens the article after the download. `openAfterDownloading` would open the whole edition.
    const request = {id, filters, openRequest, isSingleArticleOpen: true, openAfterDownloading: false}
    // The flow ends here without waiting for the download. The queued request carries the filters
    // and the open request, which are needed to open the article later.
    yield put(addToPubQueue({...request, downloadType: EDownloadType.MANUAL_DOWNLOAD}))
    return
  }
  // Both text results have returned above, so `availability` can only be the manifest here.
  try {
    yield call(openAvailableArticle, {id, filters, openRequest}, availability)
  } catch {
    reportArticleOpenFailed(link, 'opening the downloaded article failed')
  }
}

/**
 * Exchanges an external id for the same shape that a link with ids yields, so that the rest of the
 * flow needn't distinguish them. The ids are converted to strings because `ArticleIds` requires
 * that.
 */
function* resolveExternalArticleTarget(externalContentReference: string, downloadTokens: string[]) {
  const preferredFormat = yield* typedSelect(selectPreferredReadingFormat)
  // The backend identifies the publication lists, which it calls content groups, by their download tokens.
  const request = {externalContentReference, preferredFormat, contentGroups: downloadTokens}
  const article = yield* typedCall(resolveArticleByReference, request)
  if (!article) return undefined
  const {contentPackageId, publicationId, publicationPageId, contentId} = article
  return {
    contentPackageId: String(contentPackageId),
    publicationId: String(publicationId),
    filters: {publicationPageId, contentId},
  }
}

/**
 * The manifest itself stands for "can be opened", which spares the caller from loading it a second
 * time.
 */
type Availability = AManifest | 'pageNotInManifest' | 'needsDownload'

/**
 * Looks for the article on the device. Returns the manifest if the article can be opened now, `pageNotInManifest` if the edition
 * doesn't contain it, or `needsDownload` if the edition must be downloaded first.
 */
function* getArticleAvailability(id: PublicationIdentifier, filters: ArticleFilter) {
  const manifest = yield* typedCall(getPublicationManifest, id.publicationId)
  // Without a manifest, nothing is known about the contents of the edition, so only a download can
  // tell whether it has the article.
  if (!manifest) return 'needsDownload' as const
  const page = findArticlePage(manifest, filters)
  if (!page) {
    // The stored manifest may belong to a version without this article. The flow gives up only if
    // no other version is offered; otherwise, it downloads the edition.
    const canOtherVersionHaveArticle = yield* typedCall(isAnotherVersionOffered, id)
    return canOtherVersionHaveArticle ? ('needsDownload' as const) : ('pageNotInManifest' as const)
  }
  // A manifest that lists the page doesn't prove that the article's own files are stored, so this
  // is checked separately.
  const isArticleStored = yield* typedCall(isArticleAvailable, id, manifest, page)
  return isArticleStored ? manifest : ('needsDownload' as const)
}

/**
 * Writes the reason to both logs and leaves the current screen as it is. It returns nothing, so
 * the flow can end with `return reportArticleOpenFailed(…)`.
 */
function reportArticleOpenFailed(link: string, reason: string) {
  const message = `Handled app deeplink to url ${link} but could not open the article: ${reason}`
  FileLog.error(message)
  NavigationLogger.error({action: 'NAVIGATE', error: {message, debug: {appDeeplinkUrl: link}}})
}
