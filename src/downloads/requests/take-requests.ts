import {type Channel} from 'redux-saga'
import {actionChannel, call, putResolve, take} from 'redux-saga/effects'

import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {watchScope} from '#/backend/request-scope'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {alert} from '#/core/failures/alert'
import {FileLog} from '#/core/file-log/file-log'
import {catchAndLog} from '#/core/store/watchers'
import {addToPubQueue, restartAssetQueue, setDownloadPublicationStart} from '#/downloads/actions'
import {automaticDownload} from '#/downloads/automatic-download'
import type {AcceptedPubQueueRequest, PubQueueRequest, RenewedPart} from '#/downloads/download.types'
import {findReusableManifest} from '#/downloads/edition/manifest-choice'
import {checkFiles} from '#/downloads/files/check-files'
import {Buffer} from '#/downloads/publication-queue/buffer'
import {logQueueStep} from '#/downloads/publication-queue/queue-log'
import {isRequestedByUser, isForArticle} from '#/downloads/publication-queue/request-kinds'
import {handleRepeatWhileDownloading, handleRepeatWhileQueued} from '#/downloads/requests/repeated-requests'
import {createRequestBuffer} from '#/downloads/requests/request-buffer'
import {selectIsPubOpen} from '#/downloads/shown-edition'
import {selectIsEditionComplete} from '#/downloads/state/page-selectors'
import {
  selectDownloadInProgress,
  selectIsDownloading,
  selectIsOutdated,
  selectRunningIdentifier,
} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {t} from '#/i18n/translate'

/** Handles the requests for editions one after another and queues the accepted ones. */
export function* handleIncomingRequests(queue: Channel<AcceptedPubQueueRequest>) {
  let currentRequest: PubQueueRequest | undefined
  const buffer = createRequestBuffer(() => currentRequest)
  const requests: Channel<ReturnType<typeof addToPubQueue>> = yield actionChannel(addToPubQueue.type, buffer)
  while (true) {
    const {payload}: ReturnType<typeof addToPubQueue> = yield take(requests)
    currentRequest = payload
    const isAccepted: boolean | undefined = yield call(catchAndLog(handleRequest), queue, payload)
    currentRequest = undefined
    if (!isAccepted && !isRequestedByUser(payload)) automaticDownload().finishAutomaticDownload(payload.guid)
  }
}

/** Returns whether the request was queued. */
function* handleRequest(queue: Channel<AcceptedPubQueueRequest>, asked: PubQueueRequest) {
  const id = selectNow(selectRunningIdentifier(asked.id))
  const request = {...asked, id}
  if (Buffer.contains(id)) return yield* handleRepeatWhileQueued(request)
  if (selectNow(selectIsDownloading(id))) return yield* handleRepeatWhileDownloading(request)

  const isSinglePubOpen = Buffer.isEmpty() && !selectNow(selectDownloadInProgress)
  const wasComplete = selectNow(selectIsEditionComplete(id))
  const isStillHere = watchScope('title')
  const isOnline: boolean = yield call([ConnectivityListener, 'forceIsInternetReachableCheck'], 'watchPubQueueRequests')
  if (!isStillHere()) return false
  if (!isOnline) return refuseOffline(request)
  const lostPart: RenewedPart | undefined = yield call(findMissingPart, id)
  // If the user has removed the edition in the meantime, a request for its missing files would download the whole edition again.
  const isRemoved = wasComplete && !selectNow(selectIsEditionComplete(id))
  if (isRemoved && !request.openAfterDownloading && !isForArticle(request)) return false
  const isCurrentWanted = selectIsPubOpen(id) || isForArticle(request)
  const isUpdate = selectNow(selectIsOutdated(id)) && !(lostPart && isCurrentWanted)
  if (isUpdate && selectIsPubOpen(id)) return refuseUpdateWhileReading(request)
  yield* accept(queue, {...request, isSinglePubOpen, isUpdate, renewedPart: isUpdate ? 'everything' : lostPart})
  return true
}

/**
 * Determines what has to be fetched for an edition that counts as complete. If its download was cancelled during the last file, a
 * newer version may have been published since. In this case, `everything` is fetched.
 */
async function findMissingPart(id: PublicationIdentifier): Promise<RenewedPart | undefined> {
  if (!selectNow(selectIsEditionComplete(id))) return undefined
  const manifest = await findReusableManifest(id)
  if (!manifest) return 'everything'
  return (await checkFiles(manifest)).missing.length ? 'lostFiles' : undefined
}

function* accept(queue: Channel<AcceptedPubQueueRequest>, request: AcceptedPubQueueRequest) {
  const {id} = request
  const isSingleArticleOpen = request.isSingleArticleOpen && request.renewedPart !== 'everything'
  FileLog.log('watchPubQueueRequests', {contentPackageId: id})
  if (!selectNow(selectDownloadInProgress)) yield putResolve(restartAssetQueue())
  yield putResolve(setDownloadPublicationStart({id, isSingleArticleOpen}))
  Buffer.removeInitialState()
  const debugInfo = {queueLengthBeforeAdding: Buffer.getQueue().length, queue: Buffer.getSerializedQueueContents()}
  logQueueStep('DOWNLOAD_PUBLICATION_ADD_TO_QUEUE', request, {debugInfo})
  queue.put(request)
}

function refuseOffline(request: PubQueueRequest) {
  FileLog.log('watchPubQueueRequests', {alert: 'NoInternet'})
  logQueueStep('DOWNLOAD_PUBLICATION_NO_INTERNET', request, {message: 'watchPubQueueRequests: No Internet'})
  if (isRequestedByUser(request)) alert(t('noInternetDownload.title'), t('noInternetDownload.content'))
  return false
}

/** An open edition isn't updated: its old files can't be deleted yet, and could be mistaken for files of the new version. */
function refuseUpdateWhileReading({id}: PubQueueRequest) {
  FileLog.log('watchPubQueueRequests: update refused, because the edition is open', {...id})
  return false
}
