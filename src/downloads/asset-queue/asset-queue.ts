import {type Channel, channel} from 'redux-saga'
import {call, fork, take} from 'redux-saga/effects'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {FileLog} from '#/core/file-log/file-log'
import {Store} from '#/core/store/store'
import {every, surviving} from '#/core/store/watchers'
import {addToAssetQueue, cancelPubFromAssetQueue, restartAssetQueue} from '#/downloads/actions'
import {handleFile} from '#/downloads/asset-queue/file-handling'
import {type AssetQueueItem, PriorityBuffer} from '#/downloads/asset-queue/priority-buffer'
import {DownloadableGracefulElement} from '#/downloads/files/downloadable-graceful-element'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {selectIsPaused} from '#/downloads/state/asset-queue-state'
import {read} from '#/downloads/state/read-state'
import {DownloadManager} from '#/downloads/transfer/download-manager'
import {withoutQuery} from '#/downloads/transfer/transfer-failure'

/** Fetches files, several side by side, in the order in which they were queued. */
export function* assetQueueFlow() {
  const queue = channel<AssetQueueItem>(PriorityBuffer)
  const workers = read(state => state.devSettings.numberOfConcurrentTasks)
  for (let worker = 0; worker < workers; worker++) yield fork(handleRequest, queue)
  yield every(addToAssetQueue, ({payload}) => queueFiles(queue, payload))
  yield every(cancelPubFromAssetQueue, ({payload}) => cancelPubFromAssetQueueFlow(payload))
}

function queueFiles(queue: Channel<AssetQueueItem>, payload: ReturnType<typeof addToAssetQueue>['payload']) {
  const {assets, ...page} = Array.isArray(payload) ? {assets: payload} : payload
  for (const file of assets) queue.put({file, pubIdentifier: file.pubIdentifier, ...page})
}

/** Files that workers hold already run to their end, unless their transfer may be cancelled. */
function cancelPubFromAssetQueueFlow(id: PublicationIdentifier) {
  PriorityBuffer.removeItemsBelongingToPublication(id)
  DownloadManager.cancelPublication(id.publicationId)
}

/** One worker; a pause lets it keep the file that it has just taken. */
function* handleRequest(queue: Channel<AssetQueueItem>) {
  while (true) {
    const {file, publicationPageId}: AssetQueueItem = yield take(queue)
    if (read(selectIsPaused)) yield take(restartAssetQueue)
    if (file instanceof DownloadableGracefulElement) file.startGracefulFlow(publicationPageId)
    else yield call(surviving(handleGuarded), file)
  }
}

async function handleGuarded(file: ADownloadableFile) {
  try {
    await handleFile(file)
  } catch (error) {
    const {downloadState, resultingPath, downloadUrl, zipPath, stateId, pubIdentifier} = file
    const facts = {downloadState, resultingPath, downloadUrl: withoutQuery(downloadUrl), zipPath, stateId}
    FileLog.error('AssetQueue-handleRequest_FAIL', {...facts, publicationId: pubIdentifier.publicationId}, error)
    await Store.dispatch(file.failAction({id: stateId, error}))
  }
}
