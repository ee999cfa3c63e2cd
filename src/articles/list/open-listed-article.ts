import {findArticlePage} from '#/articles/opening/find-article'
import {openOrDownloadArticle} from '#/articles/opening/open-single-article'
import {getWebViewPublicationPages} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'
import {loadEdition} from '#/catalogue/open-edition/load-edition'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublicationById} from '#/catalogue/publication-lists/list-lookups'
import {FileLog} from '#/core/file-log/file-log'
import {createOpenRequest} from '#/core/navigation/open-request'
import {Store} from '#/core/store/store'
import {setPageFailedDownload} from '#/downloads/actions'
import {isAnotherVersionOffered} from '#/downloads/edition/manifest-choice'
import {selectIsDownloading} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

/** An article of any edition, as the backend returns it in lists. */
export interface ListedArticle {
  publicationId: number
  contentPackageId: number
  publicationPageId: number
  contentId: number
}

/**
 * Returns the identifier of the article's edition. It includes the download token, which the backend expects when the app
 * confirms a download.
 */
function getEditionIdentifier({publicationId, contentPackageId}: ListedArticle): PublicationIdentifier {
  const edition = selectNow(state => selectPublicationById(state, String(publicationId)))
  const downloadToken = edition?.downloadToken ?? ''
  return {publicationId: String(publicationId), contentPackageId: String(contentPackageId), downloadToken}
}

/**
 * Opens an article without the rest of its edition. Returns "requested" if the article has to be downloaded first. It then opens
 * after the download.
 */
export async function openListedArticle(article: ListedArticle) {
  // Created before the first wait, so that the article doesn't cover a screen that the user opens in the meantime.
  const openRequest = createOpenRequest()
  const {publicationPageId, contentId} = article
  const id = getEditionIdentifier(article)
  const filters = {publicationPageId, contentId}
  const manifest = await loadEdition(id.publicationId).manifest
  const page = manifest && findArticlePage(manifest, filters)
  // If another version is offered, it may contain the article, so the user isn't alerted. The download is requested in any case.
  if (manifest && !page && !(await isAnotherVersionOffered(id))) await alertAboutMissingArticle(id, manifest, filters)
  return openOrDownloadArticle({id, filters, openRequest}, manifest, page)
}

/** Logs that an edition doesn't contain the article, and alerts the user. */
async function alertAboutMissingArticle(id: PublicationIdentifier, manifest: AManifest, filters: ArticleFilter) {
  FileLog.error('Page not found', {...id, ...filters, ...getSearchDetails(manifest, filters)})
  // While the edition is being downloaded, `openOrDownloadArticle` alerts the user.
  if (selectNow(selectIsDownloading(id))) return
  await Store.dispatch(setPageFailedDownload({id, error: 'Page was not provided'}))
}

const getSearchDetails = (manifest: AManifest, {contentId, publicationPageId}: ArticleFilter) => ({
  pageCount: getWebViewPublicationPages(manifest, /* startPageIndex */ 0).length,
  isReplica: manifest.isReplica,
  matchingReplicaPages: manifest.pages.filter(({content}) => content?.some(entry => entry.contentId === contentId)).length,
  matchingNonReplicaPages: manifest.pages.filter(page => page.publicationPageId === publicationPageId).length,
})
