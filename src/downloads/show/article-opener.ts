import {call, put} from 'redux-saga/effects'

import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {FileLog} from '#/core/file-log/file-log'
import {isReadingElsewhere, type ReadingPlace} from '#/core/navigation/reading-place'
import {createSeam} from '#/core/seam'
import {setPageFailedDownload} from '#/downloads/actions'
import type {PubQueueRequest} from '#/downloads/download.types'
import {isEditionOpen} from '#/downloads/shown-edition'

interface ArticleOfEdition {
  id: PublicationIdentifier
  filters: ArticleFilter
}

/** Shows one article of an edition. */
export const showSingleArticle = createSeam('showSingleArticle', async (_article: ArticleOfEdition): Promise<void> => undefined)

/** Since he asked for an article. Its own edition may have opened by itself meanwhile: the article comes above that. */
export const hasOpenedSomethingElse = (
  askedFrom: ReadingPlace | undefined,
  articleOf: Pick<PublicationIdentifier, 'publicationId'>,
) => isReadingElsewhere(askedFrom) && !isEditionOpen(articleOf)

/** Opens an article that was waited for; the reader is told when that fails. */
export function* openSingleArticle({id, askedFrom}: PubQueueRequest, filters: ArticleFilter) {
  if (hasOpenedSomethingElse(askedFrom, id))
    return FileLog.log('The article stays closed: the reader has opened something else', {...id})
  try {
    yield call(showSingleArticle, {id, filters})
  } catch (error) {
    yield put(setPageFailedDownload({id, error}))
  }
}
