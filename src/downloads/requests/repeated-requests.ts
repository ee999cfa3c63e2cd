import type {Action} from '@reduxjs/toolkit'
import {call, put, race, spawn, take} from 'redux-saga/effects'

import type {AManifest} from '#/catalogue/manifest/manifest'
import {isSamePublication} from '#/catalogue/publication-identity'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {alert} from '#/core/failures/alert'
import {FileLog} from '#/core/file-log/file-log'
import {catchAndLog} from '#/core/store/watchers'
import {
  addToPubQueue,
  cancelPubOrchestratorFromQueue,
  finishedDownloadPublication,
  setPageFailedDownload,
  setPublicationFailedDownload,
} from '#/downloads/actions'
import type {PubQueueRequest} from '#/downloads/download.types'
import {alertArticleFailed} from '#/downloads/edition/failures'
import {isAnotherVersionOffered} from '#/downloads/edition/manifest-choice'
import {waitUntilPublicationCanBeViewed} from '#/downloads/edition/wait-until-viewable'
import {awaitedArticles} from '#/downloads/publication-queue/awaited-articles'
import {Buffer} from '#/downloads/publication-queue/buffer'
import {logQueueStep} from '#/downloads/publication-queue/queue-log'
import {isRequestedByUser, isForArticle} from '#/downloads/publication-queue/request-kinds'
import {openSingleArticle} from '#/downloads/show/article-opener'
import {navigateToPublication} from '#/downloads/show/navigate-to-publication'
import {isManifestOf} from '#/downloads/show/open-while-downloading'
import {selectIsAnyPubOpen} from '#/downloads/shown-edition'
import {selectPublicationIsReadyForReading} from '#/downloads/state/readiness-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {t} from '#/i18n/translate'

export function* handleRepeatWhileQueued(request: PubQueueRequest) {
  FileLog.log('watchPubQueueRequests already in Queue')
  logQueueStep('DOWNLOAD_PUBLICATION_QUEUE_DUPLICATE', request)
  if (isForArticle(request)) yield spawn(catchAndLog(openArticleFromOngoingDownload), request)
  else if (isRequestedByUser(request)) alert(t('multipleDownloads.title'), t('multipleDownloads.content'), true)
  return false
}

export function* handleRepeatWhileDownloading(request: PubQueueRequest) {
  FileLog.log('watchPubQueueRequests already downloading')
  logQueueStep('DOWNLOAD_PUBLICATION_DUPLICATE', request)
  if (isForArticle(request)) yield spawn(catchAndLog(openArticleFromOngoingDownload), request)
  else if (isRequestedByUser(request)) yield* openIfReadyAndNotYetReadingAnything(request)
  return false
}

/** A second request for a running download opens the edition if enough pages are stored and no other edition is open. */
function* openIfReadyAndNotYetReadingAnything(request: PubQueueRequest) {
  const {id} = request
  if (!id.publicationId || selectIsAnyPubOpen()) return
  const manifest: AManifest | undefined = yield call(getPublicationManifest, id.publicationId)
  if (!manifest) return
  try {
    if (selectNow(selectPublicationIsReadyForReading(id, manifest))) yield spawn(catchAndLog(navigateToPublication), request)
  } catch (error) {
    FileLog.error('Error checking if publication is ready to be viewed', undefined, error)
    yield put(setPageFailedDownload({id, error}))
  }
}

const publicationSettled = (publicationId: string) => (action: Action) =>
  ((finishedDownloadPublication.match(action) || setPublicationFailedDownload.match(action)) &&
    action.payload.id.publicationId === publicationId) ||
  (cancelPubOrchestratorFromQueue.match(action) && action.payload.publicationId === publicationId)

/**
 * Waits until the page of an article is stored. If the stored manifest belongs to a previous version without this article, also
 * waits for the new manifest.
 */
function* waitUntilArticleCanBeViewed({id, filters}: PubQueueRequest) {
  while (true) {
    const isViewable: boolean = yield call(waitUntilPublicationCanBeViewed, id, 1, filters)
    const isNewVersionExpected: boolean = !isViewable && (yield call(isAnotherVersionOffered, id))
    if (!isNewVersionExpected) return isViewable
    yield take(isManifestOf(id))
  }
}

/**
 * Whether an automatic download has failed. Such a failure shows no alert, so the article that the user is waiting for is
 * requested again.
 */
const hasAutomaticDownloadFailed = (end: Action, download?: PubQueueRequest) =>
  setPublicationFailedDownload.match(end) && download !== undefined && !isRequestedByUser(download)

/** Opens an article of an edition that is being downloaded, as soon as its page is stored. */
function* openArticleFromOngoingDownload(request: PubQueueRequest) {
  const {id, filters} = request
  if (!filters) return
  const download = [Buffer.running, ...Buffer.getQueue()].find(other => other && isSamePublication(other.id, id))
  awaitedArticles.add(request)
  const outcome: {viewable?: boolean; settled?: Action} = yield race({
    viewable: call(waitUntilArticleCanBeViewed, request),
    settled: take(publicationSettled(id.publicationId)),
  })
  awaitedArticles.delete(request)
  if (outcome.viewable) {
    yield* openSingleArticle(request, filters)
  } else if (!outcome.settled) {
    FileLog.log('Article is not part of the publication being downloaded', {id, filters})
    alertArticleFailed()
  } else if (finishedDownloadPublication.match(outcome.settled) || hasAutomaticDownloadFailed(outcome.settled, download)) {
    FileLog.log('Re-queueing an article the finished download did not cover')
    yield put(addToPubQueue(request))
  }
}
