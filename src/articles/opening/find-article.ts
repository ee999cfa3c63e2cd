import {getWebViewPublicationPages} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'

/**
 * Returns the page that contains an article: in a printed edition the page with the article's content id, in a digital edition
 * the page with the article's page id.
 */
export function findArticlePage(manifest: AManifest, {contentId, publicationPageId}: ArticleFilter) {
  const pages = getWebViewPublicationPages(manifest, /* startPageIndex */ 0)
  return manifest.isReplica
    ? pages.find(({content}) => content?.some(entry => entry.contentId === contentId))
    : pages.find(page => page.publicationPageId === publicationPageId)
}
