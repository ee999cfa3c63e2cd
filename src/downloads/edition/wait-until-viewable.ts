import {put, take} from 'redux-saga/effects'

import {resolveArticlePageId} from '#/catalogue/manifest/article-page'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import {FileLog} from '#/core/file-log/file-log'
import {typedCall} from '#/core/store/typed-effects'
import * as actions from '#/downloads/actions'
import {selectPublicationIsReady} from '#/downloads/state/readiness-selectors'
import {selectNow} from '#/downloads/state/select-now'

const ACTIONS_THAT_MAY_COMPLETE_A_PAGE = [
  actions.setNextGenUnzipped,
  actions.downloadPageSuccess,
  actions.downloadContentSuccess,
  actions.setContentUnzipped,
  actions.setHTMLBundleUnzipped,
  // A complete edition can always be opened.
  actions.finishedDownloadPublication,
].map(creator => creator.type)

/** Waits until enough files are stored to open the edition. Returns false if it can't be opened. */
export function* waitUntilPublicationCanBeViewed(id: PublicationIdentifier, numberOfPages: number, filters?: ArticleFilter) {
  let manifest: AManifest | undefined
  while (true) {
    manifest ??= yield* typedCall(getPublicationManifest, id.publicationId)
    if (manifest) {
      const page = resolveArticlePageId(manifest, filters)
      if (page === 'pageNotInManifest') {
        FileLog.log('Article is not part of the publication manifest', {publicationId: id.publicationId, filters})
        return false
      }
      try {
        // If no article is requested, `page.pageId` is undefined and the first pages are checked. Throws if the manifest doesn't
        // contain the page.
        if (selectNow(selectPublicationIsReady(id, manifest, numberOfPages, page.pageId))) return true
      } catch (error) {
        FileLog.error('Error checking if publication is ready to be viewed', undefined, error)
        // For an article, the caller alerts the user.
        if (!filters) yield put(actions.setPageFailedDownload({id, error}))
        return false
      }
    }
    yield take(ACTIONS_THAT_MAY_COMPLETE_A_PAGE)
  }
}
