import type {ManifestData} from '#/catalogue/manifest-records/manifest-data'
import {isZip} from '#/catalogue/manifest/asset-kinds'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import type {ContentItem, ManifestAsset} from '#/catalogue/manifest/manifest.types'
import {resolveDocumentsPath} from '#/core/file-system/paths'

const FOLDER = 'DaziDar'

export const getNextGenFolderPath = () => resolveDocumentsPath(FOLDER)

/**
 * The paths of an edition for code that works with plain manifest records. Unlike in `ManifestV1`, HTML bundles are also stored
 * inside the folder of a reader engine (the script that renders the pages).
 */
export class EditionOfRecord extends ManifestV1 {
  override get readerFolderPath() {
    return `${getNextGenFolderPath()}/NG_${this.readerVersion}`
  }

  override get publicationFolderPath() {
    return `${this.readerFolderPath}/${this.publicationId}`
  }

  /** Also true for HTML bundles, because they are read article by article, like printed editions. */
  override get isReplica() {
    return !this.isNextGen
  }
}

const editions = new WeakMap<ManifestData, EditionOfRecord>()

export function editionOf(manifest: ManifestData) {
  const edition = editions.get(manifest) ?? new EditionOfRecord(manifest)
  editions.set(manifest, edition)
  return edition
}

export const getReaderFolderPath = (manifest: ManifestData) => editionOf(manifest).readerFolderPath
export const getReaderZipPath = (manifest: ManifestData) => editionOf(manifest).readerZipPath
export const getPublicationFolderPath = (manifest: ManifestData) => editionOf(manifest).publicationFolderPath
export const getPreviewPath = (manifest: ManifestData, pageId: number) => editionOf(manifest).getPreviewPath(pageId)
export const getContentAssetPath = (manifest: ManifestData, asset: ManifestAsset) =>
  editionOf(manifest).getContentAssetPath(asset)
export const getContentItemUrl = (manifest: ManifestData) => editionOf(manifest).getContentItemUrl
export const getContentItemFolderPath = (manifest: ManifestData, item: ContentItem) =>
  editionOf(manifest).getContentItemFolderPath(item)
export const getContentItemZipPathIfExists = (manifest: ManifestData, item: ContentItem) =>
  isZip(item) ? getContentItemFolderPath(manifest, item) : undefined

const getJsonPath = (manifest: ManifestData, id: string) => `${getPublicationFolderPath(manifest)}/${id}.json`
export const getCoordinatesFilePath = getJsonPath
export const getMetadataFilePath = getJsonPath

const joinIds = (publicationId: number | string, id: string) => `${publicationId}-${id}`
export const getCoordinatesDownloadId = joinIds
export const getMetadataDownloadId = joinIds
export const getCardId = (manifest: ManifestData, pageId: number) => editionOf(manifest).getCardId(pageId)
export const getContentAssetHtmlId = (manifest: ManifestData, asset: ManifestAsset) =>
  editionOf(manifest).getContentAssetHtmlId(asset)
export const getPublicationContentItemId = (manifest: ManifestData, itemId: number | string) =>
  editionOf(manifest).getPublicationContentItemId(itemId)

export const getPageAssetId = (manifest: ManifestData, asset: ManifestAsset) => editionOf(manifest).getPageAssetId(asset)
/** The archives of single pages have a different file name than in `ManifestV1`. */
export const getPageResultingPath = (manifest: ManifestData, asset: ManifestAsset) =>
  asset.type === 'HtmlBundle'
    ? `${getPublicationFolderPath(manifest)}/page-${Number(asset.id)}.zip`
    : editionOf(manifest).getPageResultingPath(asset)

/** Returns the part of the path that starts with its last `DaziDar` folder. */
export function relativizeNextGenPath(path: string) {
  const start = path.lastIndexOf(`/${FOLDER}/`)
  return start < 0 ? undefined : path.slice(start + 1)
}

export function getPublicationThumbnailRelativePath(manifest: ManifestData) {
  const [first] = manifest.pages ?? []
  return first && relativizeNextGenPath(getPreviewPath(manifest, first.publicationPageId))
}
