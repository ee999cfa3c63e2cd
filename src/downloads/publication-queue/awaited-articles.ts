import {put, spawn, take} from 'redux-saga/effects'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {catchAndLog} from '#/core/store/watchers'
import {addToPubQueue} from '#/downloads/actions'
import type {PubQueueRequest} from '#/downloads/download.types'
import {PublicationCancelled} from '#/downloads/edition-ends'

/** Requests for an article of an edition that is already being downloaded because of another request. */
export const awaitedArticles = new Set<PubQueueRequest>()

export const getArticlesAwaitedFrom = ({publicationId}: PublicationIdentifier) =>
  [...awaitedArticles].filter(({id}) => id.publicationId === publicationId)

/**
 * Call this before cancelling an automatic download. After the cancel, it requests the articles of this edition that the user is
 * waiting for.
 */
export function* requestArticlesAfterCancel(id: PublicationIdentifier) {
  const requests = getArticlesAwaitedFrom(id)
  function* askOnceCancelled() {
    yield take(PublicationCancelled(id))
    for (const request of requests) yield put(addToPubQueue(request))
  }
  if (requests.length) yield spawn(catchAndLog(askOnceCancelled))
}
