import {isValidContentAsset} from '#/catalogue/manifest/asset-kinds'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ArticleFilter} from '#/catalogue/manifest/manifest.types'

/** The page whose files an article needs: the printed page that holds it, or the page that it is. */
export function findArticlePageId(manifest: AManifest, {contentId, publicationPageId}: ArticleFilter) {
  const page = manifest.isReplica
    ? manifest.pages.find(({content}) =>
        content?.some(entry => entry.contentId === contentId && entry.contentAssets?.some(isValidContentAsset)),
      )
    : manifest.pages.find(candidate => candidate.publicationPageId === publicationPageId)
  return page?.publicationPageId
}

/** No particular page without filters; the text when the edition doesn't hold the article. */
export function resolveArticlePageId(manifest: AManifest, filters?: ArticleFilter): {pageId?: number} | 'pageNotInManifest' {
  if (!filters) return {}
  const pageId = findArticlePageId(manifest, filters)
  return pageId === undefined ? 'pageNotInManifest' : {pageId}
}
