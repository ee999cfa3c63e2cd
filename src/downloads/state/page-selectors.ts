import {isDownloadableContentItem, isHTMLBundle, isZip} from '#/catalogue/manifest/asset-kinds'
import {AManifest} from '#/catalogue/manifest/manifest'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EManifestFormat} from '#/core/config/reading-formats'
import type {WithDownloads} from '#/downloads/download.types'
import {
  finishedDownload as isStored,
  finishedZippableDownload as isUnpacked,
  progressIsComplete,
} from '#/downloads/state/predicates'
import {selectDownloadPublication} from '#/downloads/state/publication-selectors'

type Id = PublicationIdentifier
/** A page of the manifest, and the keys under which the download state (in Redux) has the records of its files. */
export type PageWithAssetIds = ManifestPage & {pageAssetIds: string[]}

/**
 * Whether all files of the edition are stored. This checks only the record of the edition, because the records of its files are
 * deleted when the download is complete.
 */
export const selectIsEditionComplete = (id: Id) => (state: WithDownloads) => {
  const publication = selectDownloadPublication(id)(state)
  // `isSingleArticleOpen` means that only one article was downloaded. Its download also ends with a complete count.
  const isCountReliable = !publication?.isSingleArticleOpen
  return Boolean(publication?.isDownloaded) || (progressIsComplete(publication) && isCountReliable)
}

/** The content items that are needed to display a page. Archives are listed separately because they must also be unpacked. */
function getRequiredContentItemIds(page: ManifestPage) {
  const items = (page.content ?? []).flatMap(content => content.contentItems ?? []).filter(isDownloadableContentItem)
  const getItemIds = (zipped: boolean) => [...new Set(items.filter(item => isZip(item) === zipped).map(item => item.id))]
  return {requiredContentItemIds: getItemIds(false), requiredUnzippableContentItemIds: getItemIds(true)}
}

const getHtmlBundleZipAssets = (page: ManifestPage, publicationId: string) =>
  (page.pageAssets ?? []).filter(isHTMLBundle).map(({id}) => AManifest.generateHtmlBundlePageAssetId(publicationId, id))

const areBundlesUnpacked = (id: Id, page: ManifestPage, {download}: WithDownloads) =>
  getHtmlBundleZipAssets(page, id.publicationId).every(zip => isUnpacked(download.pages[zip]))

const areAssetsStored = (assetIds: string[], format: EManifestFormat | undefined, {download}: WithDownloads) => {
  const files = format === EManifestFormat.REPLICA ? download.contentItems : download.pages
  return assetIds.every(assetId => isStored(files[assetId]))
}

/** Whether all files that a page needs are stored, including the images of its articles. */
export const selectPageIsDownloaded =
  (id: Id, page: ManifestPage, pageAssetIds: string[], format?: EManifestFormat) =>
  (state: WithDownloads): boolean => {
    if (selectIsEditionComplete(id)(state)) return true
    if (!areAssetsStored(pageAssetIds, format, state)) return false
    if (format === EManifestFormat.HTML_BUNDLE && !areBundlesUnpacked(id, page, state)) return false
    const getItemRecord = (itemId: number) =>
      state.download.contentItems[AManifest.generatePublicationContentItemId(id.publicationId, itemId)]
    const {requiredContentItemIds: fileIds, requiredUnzippableContentItemIds: archiveIds} = getRequiredContentItemIds(page)
    return (
      fileIds.every(itemId => isStored(getItemRecord(itemId))) && archiveIds.every(itemId => isUnpacked(getItemRecord(itemId)))
    )
  }

export const selectWebViewPublicationPageIsDownloaded = (id: Id, page: PageWithAssetIds, format?: EManifestFormat) =>
  selectPageIsDownloaded(id, page, page.pageAssetIds, format)

/**
 * Checks the files of the page itself and the reader engine, but not the images of the articles. The reader engine is the script
 * that renders the pages. HTML bundles are complete web pages and don't need it.
 */
export const selectSinglePublicationPageIsDownloaded =
  (id: Id, page: PageWithAssetIds, readerVersion: string, format?: EManifestFormat) =>
  (state: WithDownloads): boolean => {
    if (!selectDownloadPublication(id)(state)) return false
    if (selectIsEditionComplete(id)(state)) return true
    const isBundle = format === EManifestFormat.HTML_BUNDLE
    const {nextGen: readerEngines} = state.download
    if (!isBundle && !isUnpacked(readerEngines[readerVersion])) return false
    return areAssetsStored(page.pageAssetIds, format, state) && (!isBundle || areBundlesUnpacked(id, page, state))
  }

export const selectAvailablePageIds = (id: Id, manifest: AManifest) => (state: WithDownloads) =>
  new Set(
    manifest.pages
      .filter(page => selectPageIsDownloaded(id, page, manifest.getPageAssetsIds(page))(state))
      .map(page => page.publicationPageId),
  )
