import {isValidContentAsset} from '#/catalogue/manifest/asset-kinds'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'

/**
 * Returns the page whose files are needed for an article. In a printed edition (replica) this is the printed page that contains
 * the article. In a digital edition, the article is a page itself.
 */
export function findArticlePageId(manifest: AManifest, {contentId, publicationPageId}: ArticleFilter) {
  const page = manifest.isReplica
    ? manifest.pages.find(({content}) =>
        content?.some(entry => entry.contentId === contentId && entry.contentAssets?.some(isValidContentAsset)),
      )
    : manifest.pages.find(candidate => candidate.publicationPageId === publicationPageId)
  return page?.publicationPageId
}

/** Finds the page that contains the requested article. If no article is requested, `pageId` is undefined. */
export function resolveArticlePageId(manifest: AManifest, filters?: ArticleFilter): {pageId?: number} | 'pageNotInManifest' {
  if (!filters) return {}
  const pageId = findArticlePageId(manifest, filters)
  return pageId === undefined ? 'pageNotInManifest' : {pageId}
}
