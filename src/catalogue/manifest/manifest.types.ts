import type {PageEnrichment} from '#/catalogue/formats/enrichment.types'
import type {EAssetType, EContentAssetType, EContentItemType} from '#/catalogue/manifest/manifest-enums'
import type {EManifestFormat} from '#/core/config/reading-formats'

/** A file that belongs to an edition, a page or an article. `id` identifies it on the server. */
export interface ManifestAsset {
  id: string
  type: EAssetType | EContentAssetType | (string & {})
}

export interface ContentItem {
  id: number
  contentItemType: EContentItemType | (string & {})
  position?: number
  caption?: string
  parameters?: {
    url?: string
    suggestedAction?: string
    advertReference?: string
    campaignReference?: string
    reference?: string
  }
}

export interface ManifestContent {
  contentId: number
  contentItems?: ContentItem[]
  contentAssets?: ManifestAsset[]
  representativeImage?: {id: number}
}

export interface ManifestCardContent {
  title?: string
  superTitle?: string
  header?: {title?: string}
  sponsor?: {title?: string; image?: ContentItem}
  mainImage?: ContentItem
  firstAuthorImage?: ContentItem
  authors?: string[]
  intro?: string
  body?: string
  thumbnailId?: number
}

export interface ManifestCard {
  cardType?: string
  content?: ManifestCardContent
  parameters?: {topic?: string}
}

export interface ManifestPage {
  publicationPageId: number
  pageNumber: number
  pageCategory?: string
  card?: ManifestCard | null
  pageAssets?: ManifestAsset[]
  content?: ManifestContent[]
  /** HTML bundles only: the page's entry file inside the unpacked bundle. */
  pageIndexPath?: string
  /** HTML bundles only: the page from which this page opens. */
  parentPublicationPageId?: number | null
}

/** Fields that the app adds to the manifest. They are missing in manifests that old versions have stored. */
export interface StoredManifestFields {
  /** The version of the issue that this manifest describes. */
  issueVersion?: number
  /** Whether the edition uses the second of its two folders, because the first was occupied by another version. */
  isInSecondFolder?: boolean
  /** Whether all files of the edition have been downloaded. */
  isWhole?: boolean
}

/** The manifest file of an edition, as it is downloaded and stored. */
export interface RawManifest extends StoredManifestFields {
  manifestVersion?: string
  format: EManifestFormat
  contentPackageId: number | string
  publicationId: number | string
  publicationName: string
  publicationDate: string
  publicationAssets?: ManifestAsset[]
  pages?: ManifestPage[]
}

/**
 * A promoted page, and the number of the page after which the publisher wants to show it. Defined in the edition's metadata file.
 */
export interface PromotedContentInsertion {
  publicationPageId: number
  insertAfterPageNumber: number
}

/** Identifies an article of an edition. */
export interface ArticleFilter {
  publicationPageId?: number
  contentId?: number
}

/** The data with which the replica reader displays the pages of a printed edition. */
export interface ReplicaReaderPublication {
  id: number
  pages: {
    publicationPageId: number
    pageNumber: number
    /** Paths on the device, or `null` if the page isn't downloaded yet. */
    pdfPath: string | null
    imagePath: string | null
    enrichmentCoordinates: PageEnrichment[]
    /** Clickable areas, as fractions of the page. The mouse pointer changes above them. */
    storyAreas?: {x: number; y: number; width: number; height: number}[]
  }[]
}
