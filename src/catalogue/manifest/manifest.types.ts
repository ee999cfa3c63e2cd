import type {PageEnrichment} from '#/catalogue/formats/enrichment.types'
import type {EAssetType, EContentAssetType, EContentItemType} from '#/catalogue/manifest/manifest-words'
import type {EManifestFormat} from '#/core/config/reading-formats'

/** A file of the edition, of a page or of an article: its name in the content storage and what it is. */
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
  /** HTML bundles: the page's entry file inside the unpacked bundle. */
  pageIndexPath?: string
  /** HTML bundles: the first-layer page that this page opens from. */
  parentPublicationPageId?: number | null
}

/** What is stored beside the manifest's own text. Old installations have manifests without it. */
export interface StoredManifestFacts {
  /** In which version of its issue the edition is described. */
  issueVersion?: number
  /** Another version lies, or lay, in the first of the edition's two folders. */
  isInSecondFolder?: boolean
  /** All files of the edition have come. */
  isWhole?: boolean
}

/** The manifest file of an edition as it is fetched and stored. */
export interface RawManifest extends StoredManifestFacts {
  manifestVersion?: string
  format: EManifestFormat
  contentPackageId: number | string
  publicationId: number | string
  publicationName: string
  publicationDate: string
  publicationAssets?: ManifestAsset[]
  pages?: ManifestPage[]
}

/** A page that its publisher wants right behind another one, named in the metadata file. */
export interface PromotedContentInsertion {
  publicationPageId: number
  insertAfterPageNumber: number
}

/** Names one article of an edition. */
export interface ArticleFilter {
  publicationPageId?: number
  contentId?: number
}

/** A printed edition as the view of printed pages takes it. */
export interface ReplicaReaderPublication {
  id: number
  pages: {
    publicationPageId: number
    pageNumber: number
    /** Device paths; null for pages that have not arrived. */
    pdfPath: string | null
    imagePath: string | null
    enrichmentCoordinates: PageEnrichment[]
    /** Where a mouse shows that something opens, in fractions of the page. */
    storyAreas?: {x: number; y: number; width: number; height: number}[]
  }[]
}
