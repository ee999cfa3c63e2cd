import type {ContentItem, ManifestAsset, ManifestPage} from '#/catalogue/manifest/manifest.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EManifestFormat} from '#/core/vocabularies'

interface ManifestFacts {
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
 * What an edition consists of and where its files lie on the device. Made anew from the stored file at each use.
 * The files to fetch for it are listed by the downloads.
 */
export abstract class AManifest {
  readonly contentPackageId: string
  readonly version: string
  readonly format: EManifestFormat
  readonly pages: ManifestPage[]
  readonly publicationAssets: ManifestAsset[]
  readonly publicationId: string
  readonly publicationName: string
  protected readonly publicationDateText: string
  /** Token of the list that the edition came from; written by whoever loads the manifest for a download. */
  downloadToken?: string

  constructor(facts: ManifestFacts) {
    this.contentPackageId = facts.contentPackageId
    this.version = facts.version
    this.format = facts.format
    this.pages = facts.pages
    this.publicationAssets = facts.publicationAssets
    this.publicationId = facts.publicationId
    this.publicationName = facts.publicationName
    this.publicationDateText = facts.publicationDate
  }

  abstract readonly readerVersion: string
  abstract readonly readerFolderPath: string
  abstract readonly publicationFolderPath: string
  abstract readonly coordinatesDownloadId: string
  abstract readonly coordinatesFilePath: string
  abstract readonly metadataDownloadId: string
  abstract readonly metadataFilePath: string
  /** State ids of the files that a page itself consists of. */
  abstract getPageAssetsIds(page: ManifestPage): string[]
  abstract getCardId(publicationPageId: number): string
  /** Device path of a content item; a bound function, since page records carry it. */
  abstract readonly getContentItemUrl: (item: ContentItem) => string

  get isReplica() {
    return this.format === EManifestFormat.REPLICA
  }

  get isNextGen() {
    return this.format === EManifestFormat.NEXT_GEN
  }

  get isHtmlBundle() {
    return this.format === EManifestFormat.HTML_BUNDLE
  }

  get publicationIdentifier(): PublicationIdentifier {
    return {
      publicationId: this.publicationId,
      contentPackageId: this.contentPackageId,
      downloadToken: this.downloadToken as string,
    }
  }

  getPublicationContentItemId(itemId: number | string) {
    return AManifest.generatePublicationContentItemId(this.publicationId, itemId)
  }

  getPageByPublicationPageId(publicationPageId: number | string) {
    return this.pages.find(page => String(page.publicationPageId) === String(publicationPageId))
  }

  static generatePublicationContentItemId(publicationId: string, itemId: number | string) {
    return `${publicationId}-contentitem-${itemId}`
  }

  static generateHtmlBundlePageAssetId(publicationId: string, assetId: string) {
    return `${publicationId}-${assetId}.zip`
  }
}
