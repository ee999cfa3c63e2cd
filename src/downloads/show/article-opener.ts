import {call, put} from 'redux-saga/effects'

import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {setPageFailedDownload} from '#/downloads/actions'

interface ArticleOfEdition {
  id: PublicationIdentifier
  filters: ArticleFilter
}

let open: (article: ArticleOfEdition) => Promise<void> = async () => undefined

/** The article viewer opens single articles from here on. */
export const registerSingleArticleViewer = (opener: typeof open) => void (open = opener)

/** Opens one article of an edition; the reader is told when that fails. */
export function* openSingleArticle(article: ArticleOfEdition) {
  try {
    yield call(open, article)
  } catch (error) {
    yield put(setPageFailedDownload({id: article.id, error}))
  }
}
