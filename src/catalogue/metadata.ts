import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PromotedContentInsertion} from '#/catalogue/manifest/manifest.types'

/** The fields of an edition's metadata file that the app uses. */
export interface RawMetadata {
  PublicationId: number | string
  Metadata: {
    ProductName: string
    ContentPackageName: string
    PublicationTitleName: string
    PublicationType: string
    BundleDateTime: string
    EditionName: string
    /** Passed to analytics unchanged. */
    PublicationTrackingObject?: unknown
  }
  Pages: {
    PublicationPageId: number
    Metadata: {PageReference: string; ThumbnailUrl: string; PageTrackingObject?: unknown}
    Content?: RawContentMetadata[] | null
  }[]
  promotedContentInsertions?: PromotedContentInsertion[]
}

interface RawContentMetadata {
  ContentId: number
  Metadata: {
    ContentReference: string
    Author?: string
    Title?: string
    WordCount: number
    NumberOfImages: number
    NumberOfVideos: number
    ShareUrl: string
  }
}

export type PageMetadata = ReturnType<typeof readPage>
export type ContentMetadata = ReturnType<typeof readContent>

/** Editorial and tracking data of an edition, its pages and its articles. */
export class AMetadata {
  readonly publicationId: string
  readonly productName: string
  readonly contentPackageName: string
  readonly publicationTitleName: string
  readonly publicationType: string
  readonly bundleDateTime: string
  readonly editionName: string
  readonly publicationTrackingObject: unknown
  readonly promotedContentInsertions?: PromotedContentInsertion[]
  private readonly pages: PageMetadata[]

  /** Throws a `TypeError` if `Metadata` or `Pages` is missing. */
  constructor({PublicationId, Metadata, Pages, promotedContentInsertions}: RawMetadata) {
    this.publicationId = String(PublicationId)
    this.productName = Metadata.ProductName
    this.contentPackageName = Metadata.ContentPackageName
    this.publicationTitleName = Metadata.PublicationTitleName
    this.publicationType = Metadata.PublicationType
    this.bundleDateTime = Metadata.BundleDateTime
    this.editionName = Metadata.EditionName
    this.publicationTrackingObject = Metadata.PublicationTrackingObject
    this.promotedContentInsertions = promotedContentInsertions
    this.pages = Pages.map(readPage)
  }

  getPage(publicationPageId: number) {
    return this.pages.find(page => page.publicationPageId === publicationPageId)
  }

  getPageByPageReference(reference: string) {
    return this.pages.find(page => page.metadata.pageReference === reference)
  }

  getContent(contentId: number, page: PageMetadata) {
    return page.content.find(content => content.contentId === contentId)
  }
}

const readPage = ({PublicationPageId, Metadata, Content}: RawMetadata['Pages'][number]) => ({
  publicationPageId: PublicationPageId,
  metadata: {
    pageReference: Metadata.PageReference,
    thumbnailURL: Metadata.ThumbnailUrl,
    pageTrackingObject: Metadata.PageTrackingObject,
  },
  content: (Content ?? []).map(readContent),
})

const readContent = ({ContentId, Metadata}: RawContentMetadata) => ({
  contentId: ContentId,
  metadata: {
    contentReference: Metadata.ContentReference,
    author: Metadata.Author || undefined,
    title: Metadata.Title || undefined,
    wordCount: Metadata.WordCount,
    numberOfImages: Metadata.NumberOfImages,
    numberOfVideos: Metadata.NumberOfVideos,
    shareUrl: Metadata.ShareUrl,
  },
})

type PageNumberLookup = Pick<AManifest, 'pageNumberToPublicationPageId'>

export function getPageMetadataByPageNumber(manifest: PageNumberLookup, metadata: AMetadata | undefined, pageNumber: number) {
  const publicationPageId = manifest.pageNumberToPublicationPageId(pageNumber)
  return publicationPageId ? metadata?.getPage(publicationPageId) : undefined
}

export function getContentMetadata(
  manifest: PageNumberLookup,
  metadata: AMetadata | undefined,
  pageNumber: number,
  contentId: number,
): ContentMetadata | undefined {
  const page = getPageMetadataByPageNumber(manifest, metadata, pageNumber)
  return page && metadata?.getContent(contentId, page)
}
