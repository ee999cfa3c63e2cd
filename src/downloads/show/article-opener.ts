import {call, put} from 'redux-saga/effects'

import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {createSeam} from '#/core/seam'
import {setPageFailedDownload} from '#/downloads/actions'

interface ArticleOfEdition {
  id: PublicationIdentifier
  filters: ArticleFilter
}

/** Shows one article of an edition. */
export const showSingleArticle = createSeam('showSingleArticle', async (_article: ArticleOfEdition): Promise<void> => undefined)

/** Opens one article of an edition; the reader is told when that fails. */
export function* openSingleArticle(article: ArticleOfEdition) {
  try {
    yield call(showSingleArticle, article)
  } catch (error) {
    yield put(setPageFailedDownload({id: article.id, error}))
  }
}
