import {channel} from 'redux-saga'
import {fork} from 'redux-saga/effects'

import {onEvery} from '#/core/store/watchers'
import {cancelPubOrchestratorFromQueue} from '#/downloads/actions'
import type {AcceptedPubQueueRequest} from '#/downloads/download.types'
import {Buffer as publicationQueue} from '#/downloads/publication-queue/buffer'
import {cancelPubFromQueueFlow} from '#/downloads/publication-queue/cancelling'
import {handleRequests} from '#/downloads/publication-queue/publication-queue'
import {handleIncomingRequests} from '#/downloads/requests/take-requests'

/** Accepts requests for editions and handles them one after another. */
export function* publicationQueueFlow() {
  const queue = channel<AcceptedPubQueueRequest>(publicationQueue)
  yield fork(handleRequests, queue)
  yield onEvery(cancelPubOrchestratorFromQueue, ({payload}) => cancelPubFromQueueFlow(payload))
  yield fork(handleIncomingRequests, queue)
}
