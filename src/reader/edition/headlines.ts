import {getContentSharingTitle} from '#/articles/sharing/share-link'
import {isValidContentAsset} from '#/catalogue/manifest/asset-kinds'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'
import type {AMetadata} from '#/catalogue/metadata'

/** Returns the articles and other contents of a page that have a title in the metadata. */
export const findHeadlines = (manifest: AManifest, metadata: AMetadata | undefined, {content, pageNumber}: ManifestPage) =>
  (content ?? []).flatMap(({contentId, contentAssets}) => {
    const title = getContentSharingTitle(manifest, metadata, pageNumber, contentId)
    return title ? [{contentId, title, isArticle: Boolean(contentAssets?.some(isValidContentAsset))}] : []
  })
