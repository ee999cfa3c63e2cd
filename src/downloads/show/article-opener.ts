import {call, put} from 'redux-saga/effects'

import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {ReadingPlace} from '#/core/navigation/reading-place'
import {createSeam} from '#/core/seam'
import {setPageFailedDownload} from '#/downloads/actions'
import type {PubQueueRequest} from '#/downloads/download.types'

interface ArticleOfEdition {
  id: PublicationIdentifier
  filters: ArticleFilter
  askedFrom?: ReadingPlace
}

/** Shows one article of an edition. */
export const showSingleArticle = createSeam('showSingleArticle', async (_article: ArticleOfEdition): Promise<void> => undefined)

/** Opens an article that was waited for; the reader is told when that fails. */
export function* openSingleArticle({id, askedFrom}: PubQueueRequest, filters: ArticleFilter) {
  try {
    yield call(showSingleArticle, {id, filters, askedFrom})
  } catch (error) {
    yield put(setPageFailedDownload({id, error}))
  }
}
