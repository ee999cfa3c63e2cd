import {getWebViewPublicationPages} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'

/**
 * Returns the page that contains an article. In printed editions the content id identifies it, in digital editions the page id.
 */
export function findArticlePage(manifest: AManifest, {contentId, publicationPageId}: ArticleFilter) {
  const pages = getWebViewPublicationPages(manifest, 0)
  return manifest.isReplica
    ? pages.find(({content}) => content?.some(entry => entry.contentId === contentId))
    : pages.find(page => page.publicationPageId === publicationPageId)
}
