import {call, put} from 'redux-saga/effects'

import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {createExtensionPoint} from '#/core/extension-points'
import type {OpenRequest} from '#/core/navigation/open-request'
import {setPageFailedDownload} from '#/downloads/actions'
import type {PubQueueRequest} from '#/downloads/download.types'

interface ArticleOfEdition {
  id: PublicationIdentifier
  filters: ArticleFilter
  openRequest?: OpenRequest
}

/** Opens a single article of an edition. */
export const showSingleArticle = createExtensionPoint(
  'showSingleArticle',
  async (_article: ArticleOfEdition): Promise<void> => undefined,
)

/** Opens an article whose page is stored. If this fails, the handler of `setPageFailedDownload` alerts the user. */
export function* openSingleArticle({id, openRequest}: PubQueueRequest, filters: ArticleFilter) {
  try {
    yield call(showSingleArticle, {id, filters, openRequest})
  } catch (error) {
    yield put(setPageFailedDownload({id, error}))
  }
}
