import {type Channel, channel} from 'redux-saga'
import {call, fork, take} from 'redux-saga/effects'

import {isSamePublication, type PublicationIdentifier} from '#/catalogue/publication-identity'
import {FileLog} from '#/core/file-log/file-log'
import {Store} from '#/core/store/store'
import {onEvery, catchAndLog} from '#/core/store/watchers'
import {addToAssetQueue, cancelPubFromAssetQueue, restartAssetQueue} from '#/downloads/actions'
import {handleFile} from '#/downloads/asset-queue/file-handling'
import {type AssetQueueItem, PriorityBuffer as queueBuffer} from '#/downloads/asset-queue/priority-buffer'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {DownloadableGracefulElement as EndOfFiles} from '#/downloads/files/downloadable-graceful-element'
import {selectIsPaused} from '#/downloads/state/asset-queue-state'
import {selectNow} from '#/downloads/state/select-now'
import {DownloadManager} from '#/downloads/transfer/download-manager'
import {createCancellationError, withoutQuery} from '#/downloads/transfer/transfer-failure'

/** Starts several workers, which take files from the queue in the order in which they were added. */
export function* assetQueueFlow() {
  // The channel keeps its files in `queueBuffer`, from which `withdrawFiles()` removes them.
  const queue = channel<AssetQueueItem>(queueBuffer)
  const workers = selectNow(state => state.devSettings.numberOfConcurrentTasks)
  for (let worker = 0; worker < workers; worker++) yield fork(handleRequest, queue)
  yield onEvery(addToAssetQueue, ({payload}) => queueFiles(queue, payload))
  yield onEvery(cancelPubFromAssetQueue, ({payload}) => withdrawFiles(payload))
}

function queueFiles(queue: Channel<AssetQueueItem>, payload: ReturnType<typeof addToAssetQueue>['payload']) {
  const {assets, publicationPageId} = Array.isArray(payload) ? {assets: payload, publicationPageId: undefined} : payload
  for (const file of assets) queue.put({file, pubIdentifier: file.pubIdentifier, publicationPageId})
}

/** Files that the workers are handling, except those of editions whose download has ended in the meantime. */
const filesOfRunningDownloads = new Set<ADownloadableFile>()

/** Removes the files of an edition from the queue, and cancels its running transfers where possible. */
export function withdrawFiles(id: PublicationIdentifier) {
  queueBuffer.removeItemsBelongingToPublication(id)
  // Files of this edition that fail from now on are reported as cancelled.
  for (const file of filesOfRunningDownloads) {
    if (isSamePublication(file.pubIdentifier, id)) filesOfRunningDownloads.delete(file)
  }
  DownloadManager.cancelPublication(id.publicationId)
}

/** One worker. If the queue is paused, the worker waits with the file that it has already taken. */
function* handleRequest(queue: Channel<AssetQueueItem>) {
  while (true) {
    const {file, publicationPageId}: AssetQueueItem = yield take(queue)
    filesOfRunningDownloads.add(file)
    if (selectNow(selectIsPaused)) yield take(restartAssetQueue)
    // The last element of each edition starts the completion check.
    if (file instanceof EndOfFiles) file.startGracefulFlow(publicationPageId)
    else yield call(catchAndLog(handleFileOrReportFailure), file)
    filesOfRunningDownloads.delete(file)
  }
}

async function handleFileOrReportFailure(file: ADownloadableFile) {
  try {
    await handleFile(file)
  } catch (error) {
    const {downloadState, resultingPath, downloadUrl, zipPath, stateId, pubIdentifier} = file
    const fileDetails = {downloadState, resultingPath, downloadUrl: withoutQuery(downloadUrl), zipPath, stateId}
    FileLog.error('AssetQueue-handleRequest_FAIL', {...fileDetails, publicationId: pubIdentifier.publicationId}, error)
    // At the end of a download, `withdrawFiles()` removes its files from this set.
    const hasDownloadEnded = !filesOfRunningDownloads.has(file)
    // A new download of the same edition must ignore this failure, so it is reported as a cancelled transfer.
    await Store.dispatch(file.failAction({id: stateId, error: hasDownloadEnded ? createCancellationError() : error}))
    // `handleFile()` pauses the queue if the connection is lost or the credentials are no longer valid. If this happened only
    // after the end of the download, the queue could stay paused.
    if (hasDownloadEnded) await Store.dispatch(restartAssetQueue())
  }
}
