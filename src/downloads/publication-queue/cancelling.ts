import {all, putResolve} from 'redux-saga/effects'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {Store} from '#/core/store/store'
import {cancelPubFromAssetQueue, cancelPubOrchestratorFromQueue as cancelDownload, downloadReset} from '#/downloads/actions'
import {Buffer as publicationQueue} from '#/downloads/publication-queue/buffer'
import {logQueueStep} from '#/downloads/publication-queue/queue-log'
import {selectIsPubOpen as isEditionOrArticleOpen} from '#/downloads/shown-edition'
import {
  selectDownloadPublicationIdentifiers,
  selectIsDownloading,
  selectRunningIdentifier,
} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

export function* cancelPubFromQueueFlow(id: PublicationIdentifier) {
  const message = 'cancelPubFromQueueFlow'
  // The edition may have opened just before the user tapped "cancel". They are reading it, so its download continues. But an
  // edition that is still queued must be removed from the queue, which would otherwise wait forever for the end of its download.
  const isBeingRead = isEditionOrArticleOpen(id) && !publicationQueue.contains(id)
  if (isBeingRead) {
    FileLog.log('Trying to cancel an already open publication -> double tap cancel issue.')
    return logQueueStep('DOWNLOAD_PUBLICATION_REMOVE_FROM_QUEUE_WHILE_READING', {id}, {message})
  }
  FileLog.log(message)
  const {publicationId, contentPackageId, downloadToken} = id
  const publicationMetadata = selectNow(selectPublication(id))
  reportEvent(EAnalyticsEvent.REMOVED_FROM_QUEUE, {publicationId, contentPackageId, downloadToken, publicationMetadata})
  publicationQueue.removePublicationFromQueue(id)
  logQueueStep('DOWNLOAD_PUBLICATION_REMOVE_FROM_QUEUE', {id}, {message})
  FileLog.log('cancelPubFromQueue')
  yield putResolve(cancelPubFromAssetQueue(id))
}

/** Cancels all queued requests, oldest first, and then the running download. */
export function* clearPubQueue(runningId?: PublicationIdentifier) {
  logQueueStep('FLUSH_PUBLICATION_DOWNLOAD_QUEUE')
  const queuedIds = publicationQueue.getQueue().map(({id}) => id)
  const ids = runningId ? [...queuedIds, runningId] : queuedIds
  yield all(ids.map(id => putResolve(cancelDownload(id))))
}

/**
 * Deletes the records of all downloads. Running downloads are cancelled first, because without a record their end would go
 * unnoticed.
 */
export async function deleteAllDownloadRecords() {
  const queuedIds = publicationQueue.getQueue().map(request => request.id)
  const runningIds = selectNow(selectDownloadPublicationIdentifiers)
    .filter(id => selectNow(selectIsDownloading(id)))
    // An edition that was opened by a link may have a record without a download token. Its download uses an empty token, which
    // must be passed to cancel it.
    .map(id => selectNow(selectRunningIdentifier(id)))
    .filter(id => !publicationQueue.contains(id))
  for (const id of [...queuedIds, ...runningIds]) await Store.dispatch(cancelDownload(id))
  await Store.dispatch(downloadReset())
}
