import {isValidContentAsset} from '#/catalogue/manifest/asset-kinds'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ContentItem, ManifestAsset, ManifestContent, ManifestPage} from '#/catalogue/manifest/manifest.types'
import {config} from '#/core/config/config'

/** A page that is displayed in a web view: a page of a digital edition, or a single article of a printed edition. */
export interface WebViewPublicationPage extends ManifestPage {
  /** The printed page that contains the article. The article's own `publicationPageId` is its content id. */
  publicationPDFPageId?: number
  /** The file to show, as a path on the device. */
  pageSource: string
  pageAssetIds: string[]
  publicationId: string
  contentPackageId: string
  getContentItemUrl: (item: ContentItem) => string
}

/**
 * Returns the pages of a digital edition, or the articles of a printed edition. An article that continues on other pages is
 * listed only once: on its first page at or after the start page, otherwise on its last page before the start page.
 * Callers that only need the pages of digital editions omit `startPageIndex`. The list is then empty for printed editions.
 */
export function getWebViewPublicationPages(manifest: AManifest, startPageIndex?: number): WebViewPublicationPage[] {
  if (manifest.isReplica) return startPageIndex === undefined ? [] : getArticlePages(manifest, startPageIndex)
  return manifest.pages.map(page =>
    addEditionFields(manifest, {
      ...page,
      pageSource: manifest.isHtmlBundle
        ? manifest.getHtmlBundlePagePath(page.pageIndexPath ?? '')
        : manifest.getHtmlPagePath(page.publicationPageId),
      pageAssetIds: manifest.getPageAssetsIds(page),
    }),
  )
}

type EditionField = 'publicationId' | 'contentPackageId' | 'getContentItemUrl'

function addEditionFields(
  {publicationId, contentPackageId, getContentItemUrl}: AManifest,
  page: Omit<WebViewPublicationPage, EditionField>,
): WebViewPublicationPage {
  // The article viewer receives these pages as route parameters, and calls `getContentItemUrl` when the user opens an image.
  // Route parameters must be serializable, so loops over the page's fields skip the function. Copies (`{...page}`) lack it.
  return Object.defineProperty({...page, publicationId, contentPackageId, getContentItemUrl}, 'getContentItemUrl', {
    enumerable: false,
  })
}

function getArticlePages(manifest: AManifest, startPageIndex: number) {
  const listedContentIds = new Set<number>()
  const createUnlistedPages = (page: ManifestPage, contents: ManifestContent[]) =>
    contents.flatMap(content => {
      const asset = content.contentAssets?.find(isValidContentAsset)
      if (!asset || listedContentIds.has(content.contentId)) return []
      listedContentIds.add(content.contentId)
      return createArticlePage(manifest, page, content, asset)
    })
  const {pages} = manifest
  // The order of the next two statements matters: an article is listed on the first of its pages that is visited.
  const pagesFromStart = pages.slice(startPageIndex).flatMap(page => createUnlistedPages(page, page.content ?? []))
  // Pages and their articles are visited backwards, so that an article is listed on the page that is nearest to the start page.
  // The last `reverse()` restores the order of both.
  const pagesBeforeStart = pages
    .slice(0, startPageIndex)
    .reverse()
    .flatMap(page => createUnlistedPages(page, [...(page.content ?? [])].reverse()))
    .reverse()
  return [...pagesBeforeStart, ...pagesFromStart]
}

function createArticlePage(
  manifest: AManifest,
  {publicationPageId, pageNumber, pageCategory}: ManifestPage,
  {contentId, contentItems}: ManifestContent,
  asset: ManifestAsset,
): WebViewPublicationPage {
  return addEditionFields(manifest, {
    // Articles have no page id of their own.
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

/**
 * Groups pages by the page from which they open (their parent page), in the order of the parents' ids. If the setting
 * `articleViewer.contentSource` is `section`, only the group that contains `publicationPageId` is returned.
 */
export function groupPagesByParentPublicationPageId(publicationPageId: number, pages: WebViewPublicationPage[]) {
  const groups = new Map<number, WebViewPublicationPage[]>()
  for (const page of pages) {
    const parentId = page.parentPublicationPageId
    if (parentId) groups.set(parentId, [...(groups.get(parentId) ?? []), page])
  }
  const sortedGroups = [...groups].sort(([first], [second]) => first - second).map(([, group]) => group)
  if (config.articleViewer.contentSource !== 'section') return sortedGroups
  const currentGroup = sortedGroups.find(group => group.some(page => page.publicationPageId === publicationPageId))
  return [currentGroup ?? []]
}
