import type {ManifestData} from '#/catalogue/manifest-records/manifest-data'
import {isZip} from '#/catalogue/manifest/asset-kinds'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import type {ContentItem, ManifestAsset} from '#/catalogue/manifest/manifest.types'
import {resolveDocumentsPath} from '#/core/file-system/paths'

/** The folder of all editions and reader engines, within the app's documents. */
const FOLDER = 'DaziDar'

export const getNextGenFolderPath = () => resolveDocumentsPath(FOLDER)

/**
 * An edition with the paths that other teams rely on. They call the functions below, which use this class. The rest of the app
 * uses the paths of `ManifestV1`: those have another root folder, a second folder for new versions, and a separate folder for
 * HTML bundles.
 */
export class EditionOfRecord extends ManifestV1 {
  override get readerFolderPath() {
    return `${getNextGenFolderPath()}/NG_${this.readerVersion}`
  }

  override get publicationFolderPath() {
    return `${this.readerFolderPath}/${this.publicationId}`
  }

  /**
   * Also true for HTML bundles, because they are read article by article, like printed editions. "NextGen" is the third format,
   * with pages that are made for the screen.
   */
  override get isReplica() {
    return !this.isNextGen
  }
}

const editionsByManifest = new WeakMap<ManifestData, EditionOfRecord>()

export function getEditionOfRecord(manifest: ManifestData) {
  const edition = editionsByManifest.get(manifest) ?? new EditionOfRecord(manifest)
  editionsByManifest.set(manifest, edition)
  return edition
}

export const getReaderFolderPath = (manifest: ManifestData) => getEditionOfRecord(manifest).readerFolderPath
export const getReaderZipPath = (manifest: ManifestData) => getEditionOfRecord(manifest).readerZipPath
export const getPublicationFolderPath = (manifest: ManifestData) => getEditionOfRecord(manifest).publicationFolderPath
export const getPreviewPath = (manifest: ManifestData, pageId: number) => getEditionOfRecord(manifest).getPreviewPath(pageId)
export const getContentAssetPath = (manifest: ManifestData, asset: ManifestAsset) =>
  getEditionOfRecord(manifest).getContentAssetPath(asset)
export const getContentItemUrl = (manifest: ManifestData) => getEditionOfRecord(manifest).getContentItemUrl
export const getContentItemFolderPath = (manifest: ManifestData, item: ContentItem) =>
  getEditionOfRecord(manifest).getContentItemFolderPath(item)
export const getContentItemZipPathIfExists = (manifest: ManifestData, item: ContentItem) =>
  isZip(item) ? getContentItemFolderPath(manifest, item) : undefined

const getJsonPath = (manifest: ManifestData, id: string) => `${getPublicationFolderPath(manifest)}/${id}.json`
export const getCoordinatesFilePath = getJsonPath
export const getMetadataFilePath = getJsonPath

const joinIds = (publicationId: number | string, id: string) => `${publicationId}-${id}`
export const getCoordinatesDownloadId = joinIds
export const getMetadataDownloadId = joinIds
export const getCardId = (manifest: ManifestData, pageId: number) => getEditionOfRecord(manifest).getCardId(pageId)
export const getContentAssetHtmlId = (manifest: ManifestData, asset: ManifestAsset) =>
  getEditionOfRecord(manifest).getContentAssetHtmlId(asset)
export const getPublicationContentItemId = (manifest: ManifestData, itemId: number | string) =>
  getEditionOfRecord(manifest).getPublicationContentItemId(itemId)

export const getPageAssetId = (manifest: ManifestData, asset: ManifestAsset) => getEditionOfRecord(manifest).getPageAssetId(asset)
/** The archives of single pages have a different file name than in `ManifestV1`. */
export const getPageResultingPath = (manifest: ManifestData, asset: ManifestAsset) =>
  asset.type === 'HtmlBundle'
    ? `${getPublicationFolderPath(manifest)}/page-${Number(asset.id)}.zip`
    : getEditionOfRecord(manifest).getPageResultingPath(asset)

/** Returns the part of the path that starts with its last `DaziDar` folder. */
export function relativizeNextGenPath(path: string) {
  const startIndex = path.lastIndexOf(`/${FOLDER}/`)
  return startIndex < 0 ? undefined : path.slice(startIndex + 1)
}

export function getPublicationThumbnailRelativePath(manifest: ManifestData) {
  const [firstPage] = manifest.pages ?? []
  return firstPage && relativizeNextGenPath(getPreviewPath(manifest, firstPage.publicationPageId))
}
