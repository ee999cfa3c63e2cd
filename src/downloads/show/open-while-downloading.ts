import type {Action} from '@reduxjs/toolkit'
import type {Task} from 'redux-saga'
import {all, call, cancel, fork, put, putResolve, spawn, take} from 'redux-saga/effects'

import {resolveArticlePageId} from '#/catalogue/manifest/article-page'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {isSamePublication, type PublicationIdentifier} from '#/catalogue/publication-identity'
import {FileLog} from '#/core/file-log/file-log'
import {selectNumberOfPagesToDownloadBeforeOpening} from '#/core/settings/developer-settings-selectors'
import {catchAndLog} from '#/core/store/watchers'
import {
  addToPubQueue,
  archivePublications,
  cancelPubOrchestratorFromQueue,
  downloadPublicationStart,
  finishedDownloadPublication,
  setPageFailedDownload,
  setPublication,
  setPublicationFailedDownload,
} from '#/downloads/actions'
import type {AcceptedPubQueueRequest} from '#/downloads/download.types'
import {hasEnded} from '#/downloads/edition-ends'
import {alertArticleFailed} from '#/downloads/edition/failures'
import {findReusableManifest} from '#/downloads/edition/manifest-choice'
import {waitUntilPublicationCanBeViewed} from '#/downloads/edition/wait-until-viewable'
import {checkAndCorrectNextGenDownloadState} from '#/downloads/lifecycle/reader-engines'
import {waitForRemovals} from '#/downloads/lifecycle/removals'
import {getArticlesAwaitedFrom} from '#/downloads/publication-queue/awaited-articles'
import {openSingleArticle} from '#/downloads/show/article-opener'
import {openProgressive} from '#/downloads/show/open-progressive'
import {waitUntilDownloadAuthorized} from '#/downloads/show/wait-until-authorised'
import {selectPublicationIsReady} from '#/downloads/state/readiness-selectors'
import {selectNow} from '#/downloads/state/select-now'

/**
 * Downloads an edition and opens it as soon as its first pages are stored. It doesn't open if the download was cancelled or
 * failed.
 */
export function* downloadPublicationToBeViewed(request: AcceptedPubQueueRequest) {
  FileLog.log('downloadPublicationToBeViewed', {...request.id})
  const task: Task = yield fork(downloadPublicationToBeViewedFlow, request)
  const isPageFailure = (action: Action) =>
    setPageFailedDownload.match(action) && action.payload.id.publicationId === request.id.publicationId
  let end: Action = yield take([...hasEnded(request.id), isPageFailure])
  // After a page failure, the handler of `setPageFailedDownload` has already alerted the user, so no second alert is shown below.
  const isUserAlerted = isPageFailure(end)
  if (isUserAlerted) end = yield take(hasEnded(request.id))
  if (finishedDownloadPublication.match(end)) return
  FileLog.log('downloadPublicationToBeViewed_CANCEL')
  yield cancel(task)
  if (request.isSingleArticleOpen && !isUserAlerted && setPublicationFailedDownload.match(end)) alertArticleFailed()
}

function* downloadPublicationToBeViewedFlow(request: AcceptedPubQueueRequest) {
  const {id, isSingleArticleOpen, renewedPart} = request
  const startTime = Date.now()
  FileLog.log('downloadPublicationToBeViewedFlow', {...id})
  const numberOfPages = isSingleArticleOpen ? 1 : selectNow(selectNumberOfPagesToDownloadBeforeOpening)

  const manifest: AManifest | undefined = id.publicationId ? yield call(findReusableManifest, id, renewedPart) : undefined
  let isReady = false
  if (manifest) {
    if (manifest.isNextGen) yield call(checkAndCorrectNextGenDownloadState, manifest.readerVersion)
    try {
      isReady = areFirstPagesStored(request, manifest, numberOfPages) && !renewedPart
    } catch (error) {
      FileLog.log('Error checking if publication is ready to be viewed', {error})
      yield put(setPageFailedDownload({id, error}))
      return
    }
  }

  // The wait starts before the action is dispatched. Otherwise an immediate response could be missed.
  const [isAuthorised]: [boolean] = yield all([call(waitUntilDownloadAuthorized, id), put(downloadPublicationStart(request))])
  if (!isAuthorised) return FileLog.log('Download was not authorized, leaving the publication closed', {id})
  // If there is no manifest of the requested version yet, waits until it is received.
  if (!manifest) yield take(isManifestOf(id))
  if (isSingleArticleOpen) return yield* openArticleWhenReady(request, manifest)
  if (!id.publicationId) return
  if (!isReady) yield call(waitUntilPublicationCanBeViewed, id, numberOfPages)
  yield* openProgressive(request, numberOfPages, startTime)
}

/** `manifest` is only passed if it was already stored before this download. */
function* openArticleWhenReady(request: AcceptedPubQueueRequest, manifest?: AManifest) {
  const {id, filters, renewedPart} = request
  if (!filters) return
  const isViewable: boolean = yield call(waitUntilPublicationCanBeViewed, id, 1, filters)
  if (isViewable) return yield* openSingleArticle(request, filters)
  // If the manifest was already stored, the user was alerted when they requested the article.
  if (!manifest) alertArticleFailed()
  // This task is spawned, because its first action cancels the current saga.
  yield spawn(catchAndLog(revertDownloadStartedForArticle), id, Boolean(manifest ?? renewedPart))
}

/** Matches the action for a new manifest of the edition. */
export const isManifestOf = (id: PublicationIdentifier) => (action: Action) =>
  setPublication.match(action) && isSamePublication(action.payload.id, id)

/** Whether enough pages are stored to open the edition or the requested article. */
function areFirstPagesStored({id, filters}: AcceptedPubQueueRequest, manifest: AManifest, numberOfPages: number) {
  const page = resolveArticlePageId(manifest, filters)
  return page !== 'pageNotInManifest' && selectNow(selectPublicationIsReady(id, manifest, numberOfPages, page.pageId))
}

/** Removes what was downloaded for an article that the edition doesn't contain. */
function* revertDownloadStartedForArticle(id: PublicationIdentifier, editionWasOnDevice: boolean) {
  FileLog.log('Reverting the download started for an article that does not exist', {id, editionWasOnDevice})
  const others = getArticlesAwaitedFrom(id)
  yield putResolve(cancelPubOrchestratorFromQueue(id))
  if (!editionWasOnDevice) yield putResolve(archivePublications([id]))
  yield call(waitForRemovals)
  for (const request of others) yield put(addToPubQueue(request))
}
