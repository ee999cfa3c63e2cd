import {put, spawn, take} from 'redux-saga/effects'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {catchAndLog} from '#/core/store/watchers'
import {addToPubQueue} from '#/downloads/actions'
import type {PubQueueRequest} from '#/downloads/download.types'
import {PublicationCancelled} from '#/downloads/edition-ends'

/** Requests for single articles whose edition is already being downloaded because of another request. */
export const awaitedArticles = new Set<PubQueueRequest>()

export const getArticlesAwaitedFrom = ({publicationId}: PublicationIdentifier) =>
  [...awaitedArticles].filter(({id}) => id.publicationId === publicationId)

/**
 * Call this before cancelling an automatic download. If the user is waiting for articles of this edition, these articles are
 * requested again after the cancel.
 */
export function* scheduleArticleRequestsAfterCancel(id: PublicationIdentifier) {
  const requests = getArticlesAwaitedFrom(id)
  function* requestOnceCancelled() {
    yield take(PublicationCancelled(id))
    for (const request of requests) yield put(addToPubQueue(request))
  }
  if (requests.length) yield spawn(catchAndLog(requestOnceCancelled))
}
