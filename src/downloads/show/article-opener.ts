import {call, put, spawn, take} from 'redux-saga/effects'

import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {ReadingPlace} from '#/core/navigation/reading-place'
import {createSeam} from '#/core/seam'
import {surviving} from '#/core/store/watchers'
import {addToPubQueue, setPageFailedDownload} from '#/downloads/actions'
import type {PubQueueRequest} from '#/downloads/download.types'
import {PublicationCancelled} from '#/downloads/edition-ends'

interface ArticleOfEdition {
  id: PublicationIdentifier
  filters: ArticleFilter
  askedFrom?: ReadingPlace
}

/** Shows one article of an edition. */
export const showSingleArticle = createSeam('showSingleArticle', async (_article: ArticleOfEdition): Promise<void> => undefined)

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
  if (requests.length) yield spawn(surviving(askOnceCancelled))
}

/** Opens an article that was waited for; the reader is told when that fails. */
export function* openSingleArticle({id, askedFrom}: PubQueueRequest, filters: ArticleFilter) {
  try {
    yield call(showSingleArticle, {id, filters, askedFrom})
  } catch (error) {
    yield put(setPageFailedDownload({id, error}))
  }
}
