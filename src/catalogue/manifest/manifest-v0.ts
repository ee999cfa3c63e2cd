import {isDownloadableContentItem} from '#/catalogue/manifest/asset-kinds'
import {isThumbnail} from '#/catalogue/manifest/cards'
import {AManifest} from '#/catalogue/manifest/manifest'
import type {ManifestPage, StoredManifestFields} from '#/catalogue/manifest/manifest.types'
import {EAssetType} from '#/catalogue/manifest/manifest-enums'
import {requireSafePathSegments} from '#/catalogue/manifest/path-safety'
import {EManifestFormat} from '#/core/config/reading-formats'

/** The manifest file of editions that were downloaded by old versions of the app. */
export interface OldRawManifest extends Pick<StoredManifestFields, 'isWhole'> {
  contentPackageId: number | string
  publicationId: number | string
  publicationName: string
  publicationDate: string
  nextGenReaderVersion: number | string
  pages?: ManifestPage[]
}

/** Adds the only file of the page: in old editions, every page is a single HTML file. */
const addPageFile = ({card, content, pageCategory, pageNumber, publicationPageId}: ManifestPage, publicationId: string) => ({
  card,
  content,
  pageCategory,
  pageNumber,
  publicationPageId,
  pageAssets: [{id: `${publicationId}-${publicationPageId}`, type: EAssetType.HTML}],
})

const createUnsupportedMethod =
  (message = 'Method not implemented.') =>
  (): never => {
    throw new Error(message)
  }

/** An old edition with HTML pages. It can still be read, but no longer be downloaded. */
export class ManifestVO extends AManifest {
  readonly readerVersion: string
  readonly coordinatesId = ''
  readonly coordinatesDownloadId = ''
  readonly coordinatesFilePath = ''
  readonly metadataId = ''
  readonly metadataDownloadId = ''
  readonly metadataFilePath = ''

  constructor(raw: OldRawManifest) {
    const publicationId = String(raw.publicationId)
    const readerVersion = String(raw.nextGenReaderVersion)
    super({
      contentPackageId: String(raw.contentPackageId),
      publicationId,
      version: '0.0',
      format: EManifestFormat.NEXT_GEN,
      pages: (raw.pages ?? []).map(page => addPageFile(page, publicationId)),
      publicationAssets: [{id: readerVersion, type: EAssetType.NG_READER_ZIP}],
      publicationName: raw.publicationName,
      publicationDate: raw.publicationDate,
      isWhole: raw.isWhole,
    })
    this.readerVersion = readerVersion
    requireSafePathSegments(this)
  }

  static isManifestV0Data = (raw: object): raw is OldRawManifest => !Object.hasOwn(raw, 'manifestVersion')

  /** Old versions of the app named the folder of an edition after the id of its issue. */
  get publicationFolderPath() {
    return `${this.readerFolderPath}/${this.contentPackageId}`
  }

  getHtmlPageId = (pageId: number) => `${this.publicationId}-${pageId}`
  getHtmlBundlePath = (name: string) => `${this.HTMLBundlePublicationFolderPath}/page-${name}.zip`
  getPageAssetsIds = (page: ManifestPage) => (page.pageAssets ?? []).map(asset => asset.id)

  /**
   * Returns the number of files: the reader engine, one HTML file per page, the files of the articles, and a preview image for
   * each page with a thumbnail card.
   */
  getTotalNumberDownloadableFiles() {
    const items = this.contents.flatMap(content => content.contentItems ?? []).filter(isDownloadableContentItem)
    const pagesWithPreview = this.pages.filter(({card}) => isThumbnail(card))
    return 1 + this.pages.length + items.length + pagesWithPreview.length
  }

  publication = createUnsupportedMethod('ManifestV0 is DaziDar only and does not use publication')
  getPreviewId = createUnsupportedMethod('ManifestV0 is DaziDar only and does not have previews')
  getPdfPageId = createUnsupportedMethod('ManifestV0 is DaziDar only and does not have pdf pages')
  getPdfPagePath = createUnsupportedMethod('ManifestV0 is DaziDar only and does not use pdfs.')
  getPageAssetId = createUnsupportedMethod()
  getPageResultingPath = createUnsupportedMethod()
  getCardId = createUnsupportedMethod()
  getContentAssetPath = createUnsupportedMethod()
  getContentAssetHtmlId = createUnsupportedMethod()
}
