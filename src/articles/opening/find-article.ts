import {getWebViewPublicationPages} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'

/** The page that shows an article. In printed editions it is found by the content id, in others by the page id. */
export function findArticlePage(manifest: AManifest, {contentId, publicationPageId}: ArticleFilter) {
  const pages = getWebViewPublicationPages(manifest, 0)
  return manifest.isReplica
    ? pages.find(({content}) => content?.some(entry => entry.contentId === contentId))
    : pages.find(page => page.publicationPageId === publicationPageId)
}
