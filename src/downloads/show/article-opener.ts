import {call, put} from 'redux-saga/effects'

import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {FileLog} from '#/core/file-log/file-log'
import {isReadingElsewhere} from '#/core/navigation/reading-place'
import {createSeam} from '#/core/seam'
import {setPageFailedDownload} from '#/downloads/actions'
import type {PubQueueRequest} from '#/downloads/download.types'

interface ArticleOfEdition {
  id: PublicationIdentifier
  filters: ArticleFilter
}

/** Shows one article of an edition. */
export const showSingleArticle = createSeam('showSingleArticle', async (_article: ArticleOfEdition): Promise<void> => undefined)

/** Opens an article that was waited for; the reader is told when that fails. */
export function* openSingleArticle({id, askedFrom}: PubQueueRequest, filters: ArticleFilter) {
  if (isReadingElsewhere(askedFrom)) return FileLog.log('The article stays closed: the reader has opened something else', {...id})
  try {
    yield call(showSingleArticle, {id, filters})
  } catch (error) {
    yield put(setPageFailedDownload({id, error}))
  }
}
