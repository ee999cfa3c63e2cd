import {put, spawn, take} from 'redux-saga/effects'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {catchAndLog} from '#/core/store/watchers'
import {addToPubQueue} from '#/downloads/actions'
import type {PubQueueRequest} from '#/downloads/download.types'
import {PublicationCancelled} from '#/downloads/edition-ends'

/** Requests that wait for an article in an edition that is coming for somebody else. */
export const awaitedArticles = new Set<PubQueueRequest>()

export const getArticlesAwaitedFrom = ({publicationId}: PublicationIdentifier) =>
  [...awaitedArticles].filter(({id}) => id.publicationId === publicationId)

/** For a download that nobody has asked for and that is about to be cancelled: the articles then come by themselves. */
export function* askForArticlesAfterCancel(id: PublicationIdentifier) {
  const requests = getArticlesAwaitedFrom(id)
  function* askOnceCancelled() {
    yield take(PublicationCancelled(id))
    for (const request of requests) yield put(addToPubQueue(request))
  }
  if (requests.length) yield spawn(catchAndLog(askOnceCancelled))
}
