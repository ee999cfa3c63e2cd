import {isValidContentAsset} from '#/catalogue/manifest/asset-kinds'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ContentItem, ManifestAsset, ManifestContent, ManifestPage} from '#/catalogue/manifest/manifest.types'
import {config} from '#/core/config/config'

/** A page of an edition as page views show it: a page made for the screen, or one article of a printed page. */
export interface WebViewPublicationPage extends ManifestPage {
  /** The printed page that holds the article; the article itself has its content id as page id. */
  publicationPDFPageId?: number
  /** Device path of what is shown. */
  pageSource: string
  pageAssetIds: string[]
  publicationId: string
  contentPackageId: string
  getContentItemUrl: (item: ContentItem) => string
}

/**
 * All pages of an edition; of a printed one all its articles. An article on several printed pages belongs to the first
 * of them from the start page on, else to the last before it.
 */
export function getWebViewPublicationPages(manifest: AManifest, startPageIndex?: number): WebViewPublicationPage[] {
  if (manifest.isReplica) return startPageIndex === undefined ? [] : getArticlePages(manifest, startPageIndex)
  return manifest.pages.map(page =>
    withOrigin(manifest, {
      ...page,
      pageSource: manifest.isHtmlBundle
        ? manifest.getHtmlBundlePagePath(page.pageIndexPath ?? '')
        : manifest.getHtmlPagePath(page.publicationPageId),
      pageAssetIds: manifest.getPageAssetsIds(page),
    }),
  )
}

type OfEdition = 'publicationId' | 'contentPackageId' | 'getContentItemUrl'

function withOrigin(
  {publicationId, contentPackageId, getContentItemUrl}: AManifest,
  page: Omit<WebViewPublicationPage, OfEdition>,
): WebViewPublicationPage {
  // Routes carry pages and want plain data: they don't see this function.
  return Object.defineProperty({...page, publicationId, contentPackageId, getContentItemUrl}, 'getContentItemUrl', {
    enumerable: false,
  })
}

function getArticlePages(manifest: AManifest, startPageIndex: number) {
  const taken = new Set<number>()
  const takeFrom = (page: ManifestPage, contents: ManifestContent[]) =>
    contents.flatMap(content => {
      const asset = content.contentAssets?.find(isValidContentAsset)
      if (!asset || taken.has(content.contentId)) return []
      taken.add(content.contentId)
      return toArticlePage(manifest, page, content, asset)
    })
  const {pages} = manifest
  const following = pages.slice(startPageIndex).flatMap(page => takeFrom(page, page.content ?? []))
  const preceding = pages
    .slice(0, startPageIndex)
    .reverse()
    .flatMap(page => takeFrom(page, [...(page.content ?? [])].reverse()))
  return [...preceding.reverse(), ...following]
}

function toArticlePage(
  manifest: AManifest,
  {publicationPageId, pageNumber, pageCategory}: ManifestPage,
  {contentId, contentItems}: ManifestContent,
  asset: ManifestAsset,
): WebViewPublicationPage {
  return withOrigin(manifest, {
    publicationPageId: contentId,
    publicationPDFPageId: publicationPageId,
    pageNumber,
    pageCategory,
    card: null,
    content: [{contentId, contentItems, contentAssets: [asset]}],
    pageAssets: [asset],
    pageSource: manifest.getContentAssetPath(asset),
    pageAssetIds: [manifest.getContentAssetHtmlId(asset)],
  })
}

/** Pages that open from the same page, by rising id of that page; only the group of one page where the title wants that. */
export function groupPagesByParentPublicationPageId(publicationPageId: number, pages: WebViewPublicationPage[]) {
  const groups = new Map<number, WebViewPublicationPage[]>()
  for (const page of pages) {
    const parent = page.parentPublicationPageId
    if (parent) groups.set(parent, [...(groups.get(parent) ?? []), page])
  }
  const inOrder = [...groups].sort(([first], [second]) => first - second).map(([, group]) => group)
  if (config.articleViewer.contentSource !== 'section') return inOrder
  return [inOrder.find(group => group.some(page => page.publicationPageId === publicationPageId)) ?? []]
}
