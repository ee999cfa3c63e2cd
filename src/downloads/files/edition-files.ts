import {isDownloadableContentItem, isHTMLBundle, isPreview, isValidContentAsset, isZip} from '#/catalogue/manifest/asset-kinds'
import {isDownloadableCard} from '#/catalogue/manifest/cards'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {ManifestVO} from '#/catalogue/manifest/manifest-v0'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import type {ManifestAsset, ManifestContent, ManifestPage, PromotedContentInsertion} from '#/catalogue/manifest/manifest.types'
import {DownloadableContentAsset} from '#/downloads/files/downloadable-content-asset'
import {DownloadableContentItem} from '#/downloads/files/downloadable-content-item'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {DownloadableCoordinates, DownloadableMetaData} from '#/downloads/files/downloadable-json'
import {DownloadableNextGen as DownloadableReaderEngine} from '#/downloads/files/downloadable-next-gen'
import {DownloadablePageAsset} from '#/downloads/files/downloadable-page-asset'
import {DownloadablePageCard} from '#/downloads/files/downloadable-page-card'
import {finishedDownload, finishedZippableDownload} from '#/downloads/state/predicates'

interface Options {
  /** Limits the list to the files of this page and those that all pages need. */
  publicationPageId?: number
  metadataAlreadyDownloaded?: boolean
  promotedContentInsertions?: PromotedContentInsertion[]
}

/** A list of files without duplicates. If several files are added with the same `slot`, only the first one is kept. */
class FileList {
  private readonly files = new Map<string, ADownloadableFile>()

  add(slot: string, file: ADownloadableFile | undefined) {
    if (file && !this.files.has(slot)) this.files.set(slot, file)
  }

  toArray() {
    return [...this.files.values()]
  }
}

/** Manifests in the old format don't list any files. Their editions can still be read, but not be downloaded again. */
function requireManifestV1(manifest: AManifest) {
  if (manifest instanceof ManifestV1) return manifest
  throw new Error('Method not implemented.')
}

function getDownloadablePageAsset(manifest: ManifestV1, asset: ManifestAsset, priority: number) {
  const path = manifest.getPageResultingPath(asset)
  const recordKey = manifest.getPageAssetId(asset)
  if (!path || !recordKey) return undefined
  const folder = isHTMLBundle(asset) ? manifest.HTMLBundlePublicationFolderPath : undefined
  return new DownloadablePageAsset(manifest.publicationIdentifier, path, recordKey, priority, asset, folder)
}

export function getMetadataAsset(manifest: AManifest) {
  const {pages, metadataId, metadataFilePath, metadataDownloadId, publicationIdentifier} = requireManifestV1(manifest)
  if (!pages.length || !metadataId) return undefined
  return new DownloadableMetaData(publicationIdentifier, metadataFilePath, metadataDownloadId, metadataId)
}

function addEditionFiles(list: FileList, manifest: ManifestV1, metadataAlreadyDownloaded?: boolean) {
  const id = manifest.publicationIdentifier
  if (!manifest.isHtmlBundle) {
    const {readerZipPath, readerVersion, readerFolderPath} = manifest
    list.add('readerEngine', new DownloadableReaderEngine(id, readerZipPath, readerVersion, readerFolderPath))
  }
  if (!metadataAlreadyDownloaded) list.add('metadata', getMetadataAsset(manifest))
  if (manifest.isReplica && manifest.coordinatesId) {
    const {coordinatesFilePath, coordinatesDownloadId, coordinatesId} = manifest
    list.add('coordinates', new DownloadableCoordinates(id, coordinatesFilePath, coordinatesDownloadId, coordinatesId))
  }
  const bundle = manifest.publicationAssets.find(isHTMLBundle)
  if (bundle) addPageAsset(list, manifest, bundle, /* priority */ 0)
}

function addPageAsset(list: FileList, manifest: ManifestV1, asset: ManifestAsset, priority: number) {
  const file = getDownloadablePageAsset(manifest, asset, priority)
  if (file) list.add(file.stateId, file)
}

function addContent(
  list: FileList,
  manifest: ManifestV1,
  {contentItems = [], contentAssets = []}: ManifestContent,
  priority: number,
) {
  const id = manifest.publicationIdentifier
  for (const item of contentItems.filter(isDownloadableContentItem)) {
    const recordKey = manifest.getPublicationContentItemId(item.id)
    const folder = isZip(item) ? manifest.getContentItemFolderPath(item) : undefined
    const path = manifest.getContentItemUrl(item)
    list.add(`contentItem-${recordKey}`, new DownloadableContentItem(id, path, recordKey, item, priority, folder))
  }
  for (const asset of contentAssets.filter(isValidContentAsset)) {
    const path = manifest.getContentAssetPath(asset)
    const recordKey = manifest.getContentAssetHtmlId(asset)
    list.add(`contentAsset-${recordKey}`, new DownloadableContentAsset(id, path, recordKey, priority, asset))
  }
}

function addPage(list: FileList, manifest: ManifestV1, page: ManifestPage) {
  const {publicationPageId: pageId, pageNumber, pageAssets = [], card, content = []} = page
  for (const asset of pageAssets) addPageAsset(list, manifest, asset, pageNumber)
  // A card and a preview of the same page have the same path, so a page has only one of them.
  if (card && isDownloadableCard(card) && !pageAssets.some(isPreview)) {
    const id = manifest.publicationIdentifier
    const file = new DownloadablePageCard(
      id,
      manifest.getPreviewPath(pageId),
      manifest.getCardId(pageId),
      String(pageId),
      pageNumber,
    )
    list.add(`pageCard-${pageId}`, file)
  }
  for (const entry of content) addContent(list, manifest, entry, pageNumber)
}

/** All files of an edition in the order in which they are fetched: first those that all pages need, then page by page. */
export function getAllDownloadableAssets(manifestOfAnyFormat: AManifest, options: Options = {}) {
  const manifest = requireManifestV1(manifestOfAnyFormat)
  if (!manifest.pages.length) return []
  const list = new FileList()
  addEditionFiles(list, manifest, options.metadataAlreadyDownloaded)
  // This modifies the caller's manifest object. Each download has its own.
  manifest.reorderPagesBasedOnPromotedContent(options.promotedContentInsertions ?? [])
  const onlyPageId = options.publicationPageId
  for (const page of manifest.pages) {
    if (typeof onlyPageId !== 'number' || page.publicationPageId === onlyPageId) addPage(list, manifest, page)
  }
  return list.toArray()
}

export const getTotalNumberDownloadableFiles = (manifest: AManifest) =>
  manifest instanceof ManifestVO ? manifest.getTotalNumberDownloadableFiles() : getAllDownloadableAssets(manifest).length

/** The files that still have to be received or unpacked. */
export const getUnfinishedFiles = (manifest: AManifest) =>
  getAllDownloadableAssets(manifest).filter(
    ({zipPath, downloadState}) => !(zipPath ? finishedZippableDownload(downloadState) : finishedDownload(downloadState)),
  )

/** The `stateId` of each file that isn't received yet. */
export const getMissingDownloadIds = (manifest: AManifest, publicationPageId?: number) => [
  ...new Set(
    getAllDownloadableAssets(manifest, {publicationPageId})
      .filter(file => !file.downloadState?.isDownloaded)
      .map(file => file.stateId)
      .filter(Boolean),
  ),
]
