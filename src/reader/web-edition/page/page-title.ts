import {getContentSharingTitle as getArticleTitle} from '#/articles/sharing/share-link'
import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {AMetadata} from '#/catalogue/metadata'
import {describePages} from '#/reader/printed-pages/describe-pages'

const NO_ARTICLE = -1

/** The title of an article, or the page number if there is none. */
export const getPageTitle = (
  manifest: AManifest,
  metadata: AMetadata | undefined,
  {content, pageNumber}: Pick<WebViewPublicationPage, 'content' | 'pageNumber'>,
) =>
  getArticleTitle(manifest, metadata, pageNumber, content?.[0]?.contentId ?? NO_ARTICLE) ||
  describePages([pageNumber], manifest.totalPages)
