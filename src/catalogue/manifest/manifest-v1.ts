import {
  isCoordinates,
  isDownloadableContentItem,
  isHtml,
  isHTMLBundle,
  isMetaData,
  isNGReader,
  isPdf,
  isPreview,
  isValidContentAsset,
  isValidPageAsset,
} from '#/catalogue/manifest/asset-kinds'
import {isDownloadableCard} from '#/catalogue/manifest/cards'
import {AManifest} from '#/catalogue/manifest/manifest'
import type {
  ManifestAsset,
  ManifestPage,
  PromotedContentInsertion,
  RawManifest,
  ReplicaReaderPublication,
} from '#/catalogue/manifest/manifest.types'
import {requireSafePathSegments} from '#/catalogue/manifest/path-safety'
import {EManifestFormat} from '#/core/config/reading-formats'

export class ManifestV1 extends AManifest {
  readonly readerVersion: string
  readonly coordinatesId: string
  readonly metadataId: string

  constructor(raw: RawManifest) {
    super({
      contentPackageId: String(raw.contentPackageId),
      publicationId: String(raw.publicationId),
      version: String(raw.manifestVersion),
      format: raw.format,
      pages: raw.pages ?? [],
      publicationAssets: raw.publicationAssets ?? [],
      publicationName: raw.publicationName,
      publicationDate: raw.publicationDate,
      issueVersion: raw.issueVersion,
      isInSecondFolder: raw.isInSecondFolder,
      isWhole: raw.isWhole,
    })
    this.readerVersion = this.findReaderVersion()
    this.coordinatesId = this.publicationAssets.find(isCoordinates)?.id ?? ''
    this.metadataId = this.publicationAssets.find(isMetaData)?.id ?? ''
    requireSafePathSegments(this)
  }

  static isManifestV1Data(raw: object) {
    const version = (raw as RawManifest).manifestVersion
    return typeof version === 'string' && version.split('.')[0] === '1'
  }

  private findReaderVersion() {
    const engineAsset = this.publicationAssets.find(isNGReader)
    if (engineAsset) return engineAsset.id
    if (this.format === EManifestFormat.HTML_BUNDLE) return 'HTMLBundle'
    throw new Error('No reader version found')
  }

  get publicationFolderPath() {
    return this.isHtmlBundle ? this.HTMLBundlePublicationFolderPath : `${this.readerFolderPath}/${this.folderName}`
  }

  get coordinatesDownloadId() {
    return this.coordinatesId && `${this.publicationId}-${this.coordinatesId}`
  }

  get coordinatesFilePath() {
    return this.coordinatesId && `${this.publicationFolderPath}/${this.coordinatesId}.json`
  }

  get metadataDownloadId() {
    return this.metadataId && `${this.publicationId}-${this.metadataId}`
  }

  get metadataFilePath() {
    return this.metadataId && `${this.publicationFolderPath}/${this.metadataId}.json`
  }

  getPreviewId = (pageId: number) => `${this.publicationId}-preview-${pageId}.jpg`
  getPdfPageId = (pageId: number) => `${this.publicationId}-page-${pageId}.pdf`
  getHtmlPageId = (pageId: number) => `${this.publicationId}-page-${pageId}.html`
  getHtmlBundlePageId = (assetId: string) => AManifest.generateHtmlBundlePageAssetId(this.publicationId, assetId)
  getPdfPagePath = (pageId: number) => `${this.publicationFolderPath}/page-${pageId}.pdf`
  getHtmlBundlePath = (assetId: string) => `${this.HTMLBundlePublicationFolderPath}/${assetId}.zip`
  getContentAssetPath = (asset: ManifestAsset) => `${this.publicationFolderPath}/content-${asset.id}.html`
  getContentAssetHtmlId = (asset: ManifestAsset) => `${this.publicationId}-content-${asset.id}.html`
  getCardId = (pageId: number) => `${this.publicationId}-${pageId}`

  getPageAssetsIds(page: ManifestPage) {
    return (page.pageAssets ?? []).flatMap(asset => this.getPageAssetId(asset) ?? [])
  }

  getPageAssetId(asset: ManifestAsset) {
    if (isPdf(asset)) return this.getPdfPageId(Number(asset.id))
    if (isHtml(asset)) return this.getHtmlPageId(Number(asset.id))
    if (isPreview(asset)) return this.getPreviewId(Number(asset.id))
    if (isHTMLBundle(asset)) return this.getHtmlBundlePageId(asset.id)
  }

  getPageResultingPath(asset: ManifestAsset) {
    if (isPdf(asset)) return this.getPdfPagePath(Number(asset.id))
    if (isHtml(asset)) return this.getHtmlPagePath(Number(asset.id))
    if (isPreview(asset)) return this.getPreviewPath(Number(asset.id))
    if (isHTMLBundle(asset)) return this.getHtmlBundlePath(asset.id)
  }

  get downloadablePageAssetIds() {
    const assets = this.pages.flatMap(page => page.pageAssets ?? [])
    return assets.filter(isValidPageAsset).flatMap(asset => this.getPageAssetId(asset) ?? [])
  }

  get downloadableCardIds() {
    const pages = this.pages.filter(({card}) => card && isDownloadableCard(card))
    return pages.map(page => this.getCardId(page.publicationPageId))
  }

  get downloadableContentItems() {
    return this.contents.flatMap(content => content.contentItems ?? []).filter(isDownloadableContentItem)
  }

  get downloadableContentItemIds() {
    return this.downloadableContentItems.map(item => this.getPublicationContentItemId(item.id))
  }

  get downloadableContentAssets() {
    return this.contents.flatMap(content => content.contentAssets ?? []).filter(isValidContentAsset)
  }

  get downloadableContentAssetIds() {
    return this.downloadableContentAssets.map(this.getContentAssetHtmlId)
  }

  publication(availablePageIds: ReadonlySet<number>): ReplicaReaderPublication {
    if (!this.isReplica) throw new Error('Not yet implemented for other format than REPLICA')
    const pages = this.pages.map(({publicationPageId, pageNumber}) => {
      const isAvailable = availablePageIds.has(publicationPageId)
      return {
        publicationPageId,
        pageNumber,
        pdfPath: isAvailable ? this.getPdfPagePath(publicationPageId) : null,
        imagePath: isAvailable ? this.getPreviewPath(publicationPageId) : null,
        enrichmentCoordinates: [],
      }
    })
    return {id: Number.parseInt(this.publicationId, 10), pages}
  }

  /**
   * Moves each promoted page (a page that the publisher wants to show earlier) to the position after the page with the number
   * `insertAfterPageNumber`. Modifies this manifest object.
   */
  reorderPagesBasedOnPromotedContent(insertions: PromotedContentInsertion[]) {
    for (const {publicationPageId, insertAfterPageNumber} of insertions) {
      const currentIndex = this.pages.findIndex(page => page.publicationPageId === publicationPageId)
      const previousPageIndex = this.pages.findIndex(page => page.pageNumber === insertAfterPageNumber)
      const isMovedForward = previousPageIndex >= 0 && previousPageIndex < currentIndex
      if (!isMovedForward) continue
      const promotedPages = this.pages.splice(currentIndex, 1)
      this.pages.splice(previousPageIndex + 1, 0, ...promotedPages)
    }
  }
}
