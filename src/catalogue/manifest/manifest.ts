import {getSections, type ManifestSection} from '#/catalogue/formats/sections'
import {isAudio, isImage} from '#/catalogue/manifest/asset-kinds'
import {EditionFolders} from '#/catalogue/manifest/edition-folders'
import type {
  ManifestAsset,
  ManifestContent,
  ManifestPage,
  ReplicaReaderPublication,
  StoredManifestFields,
} from '#/catalogue/manifest/manifest.types'
import {EContentItemType} from '#/catalogue/manifest/manifest-enums'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EManifestFormat} from '#/core/config/reading-formats'
import {getDateFromIsoString} from '#/i18n/dates'

interface ManifestFields extends StoredManifestFields {
  contentPackageId: string
  version: string
  format: EManifestFormat
  pages: ManifestPage[]
  publicationAssets: ManifestAsset[]
  publicationId: string
  publicationName: string
  publicationDate: string
}

/**
 * Describes the content of an edition and the paths of its files on the device. Manifest objects are shared and must not be
 * modified; `getPublicationManifest()` returns a copy. `src/downloads/files/edition-files.ts` lists the files to download.
 */
export abstract class AManifest extends EditionFolders {
  readonly contentPackageId: string
  readonly version: string
  readonly format: EManifestFormat
  readonly pages: ManifestPage[]
  /**
   * The pages that the user swipes through. In an HTML bundle, `pages` also contains the articles, which open from one of these
   * pages.
   */
  readonly pagesToTurn: ManifestPage[]
  readonly publicationAssets: ManifestAsset[]
  readonly publicationId: string
  readonly publicationName: string
  readonly sections: ManifestSection[]
  readonly issueVersion?: number
  readonly isInSecondFolder: boolean
  readonly isWhole: boolean
  /** The token of the publication list that contains the edition. Set by callers that load the manifest for a download. */
  downloadToken?: string
  private readonly dateText: string
  /** Indices in `pages`, by page id. */
  private readonly pageIndices: Map<string, number>

  constructor(fields: ManifestFields) {
    super()
    this.contentPackageId = fields.contentPackageId
    this.version = fields.version
    this.format = fields.format
    this.pages = fields.pages
    this.pagesToTurn = this.pages.filter(({parentPublicationPageId}) => !parentPublicationPageId)
    this.publicationAssets = fields.publicationAssets
    this.publicationId = fields.publicationId
    this.publicationName = fields.publicationName
    this.issueVersion = fields.issueVersion
    this.isInSecondFolder = Boolean(fields.isInSecondFolder)
    this.isWhole = Boolean(fields.isWhole)
    this.dateText = fields.publicationDate
    this.pageIndices = new Map(this.pages.map((page, index) => [String(page.publicationPageId), index]))
    this.sections = getSections(this.pages)
  }

  abstract readonly coordinatesDownloadId: string
  abstract readonly coordinatesFilePath: string
  abstract readonly metadataDownloadId: string
  abstract readonly metadataFilePath: string
  abstract readonly getContentAssetPath: (asset: ManifestAsset) => string
  abstract readonly getContentAssetHtmlId: (asset: ManifestAsset) => string
  /** The keys of the page's own files in the download state. */
  abstract getPageAssetsIds(page: ManifestPage): string[]
  abstract getCardId(publicationPageId: number): string
  abstract getPreviewId(publicationPageId: number): string
  /** The data with which the replica reader displays printed pages. Files of pages that aren't on the device have no path. */
  abstract publication(availablePageIds: ReadonlySet<number>): ReplicaReaderPublication

  /** The calendar day of the edition, independent of the device's time zone. */
  get publicationDateTimezoneAgnostic() {
    return getDateFromIsoString(this.dateText)
  }

  get totalPages() {
    return this.pages.length
  }

  get isReplica() {
    return this.format === EManifestFormat.REPLICA
  }

  get isNextGen() {
    return this.format === EManifestFormat.NEXT_GEN
  }

  get isHtmlBundle() {
    return this.format === EManifestFormat.HTML_BUNDLE
  }

  get hasReadingModeWhichExpectsCoordinates() {
    return this.isReplica
  }

  get publicationIdentifier(): PublicationIdentifier {
    return {
      publicationId: this.publicationId,
      contentPackageId: this.contentPackageId,
      downloadToken: this.downloadToken as string,
    }
  }

  /** All articles and other content, page by page. */
  get contents(): ManifestContent[] {
    return this.pages.flatMap(page => page.content ?? [])
  }

  getPublicationContentItemId(itemId: number | string) {
    return AManifest.generatePublicationContentItemId(this.publicationId, itemId)
  }

  pageIdToPageIndex(publicationPageId: number | string) {
    return this.pageIndices.get(String(publicationPageId))
  }

  pageNumberToPublicationPageId(pageNumber: number) {
    return this.getPageByPageNumber(pageNumber)?.publicationPageId
  }

  pageIndexToPublicationPageId(pageIndex: number) {
    return this.pageNumberToPublicationPageId(pageIndex + 1)
  }

  getPageByPageNumber(pageNumber: number) {
    return this.pages.find(page => page.pageNumber === pageNumber)
  }

  getPageByPublicationPageId(publicationPageId: number | string) {
    return this.pages.find(page => String(page.publicationPageId) === String(publicationPageId))
  }

  getPagesContainingContent(contentId: number) {
    return this.pages.filter(({content}) => content?.some(entry => entry.contentId === contentId))
  }

  getSectionNameOfPageIndex(pageIndex?: number) {
    return this.pages[pageIndex ?? -1]?.pageCategory?.trim() ?? ''
  }

  getSectionNameOfPageId(publicationPageId: number | string) {
    return this.getSectionNameOfPageIndex(this.pageIdToPageIndex(publicationPageId))
  }

  getContentMetadata(contentId: number) {
    return this.contents.find(content => content.contentId === contentId)
  }

  isURLOnlyContent(contentId: number) {
    const items = this.getContentMetadata(contentId)?.contentItems ?? []
    return items.some(item => item.contentItemType === EContentItemType.ADVERT_URL)
  }

  /** Returns the audio recording of an article. */
  getAudioContentItem(contentId: number) {
    return this.getContentMetadata(contentId)?.contentItems?.find(item => isAudio(item) && item.parameters?.url)
  }

  getRepresentativeImage(contentId: number) {
    const {representativeImage, contentItems} = this.getContentMetadata(contentId) ?? {}
    const item = representativeImage && contentItems?.find(({id}) => id === representativeImage.id)
    return item && isImage(item) ? item : undefined
  }

  static generatePublicationContentItemId(publicationId: string, itemId: number | string) {
    return `${publicationId}-contentitem-${itemId}`
  }

  static generateHtmlBundlePageAssetId(publicationId: string, assetId: string) {
    return `${publicationId}-${assetId}.zip`
  }
}
