/*
 * Sorts content items and assets into kinds by their type string, and derives file names from
 * those kinds. Two factories create the basic checks: one accepts several item types, the other
 * compares with a single asset type. The broader checks and the file names are built on these, so
 * a type that is added to a basic check also changes them.
 */
import {EAssetType, EContentAssetType, EContentItemType as Item} from '#/catalogue/manifest/manifest-enums'
import type {ContentItem, ManifestAsset} from '#/catalogue/manifest/manifest.types'

/**
 * The types must match exactly, including upper and lower case. The check reads a single field, so
 * a partial item will do.
 */
const createItemTypeCheck =
  (...types: string[]) =>
  (item: Pick<ContentItem, 'contentItemType'>) =>
    types.includes(item.contentItemType)

const createAssetTypeCheck = (type: string) => (asset: Pick<ManifestAsset, 'type'>) => asset.type === type

export const isPNGImage = createItemTypeCheck(Item.IMAGE_PNG, Item.AUTHOR_IMAGE_PNG, Item.ADVERT_IMAGE_PNG)
const isJPGImage = createItemTypeCheck(Item.IMAGE_JPG, Item.ADVERT_IMAGE_JPG, Item.AUTHOR_IMAGE_JPG)
const isInfographic = createItemTypeCheck(Item.INFOGRAPHIC)
/**
 * Author and advert images also pass the PNG or JPG check above, so they count as images and get a
 * file name.
 */
export const isAuthorImage = createItemTypeCheck(Item.AUTHOR_IMAGE_JPG, Item.AUTHOR_IMAGE_PNG)
export const isAdvertImage = createItemTypeCheck(Item.ADVERT_IMAGE_JPG, Item.ADVERT_IMAGE_PNG)
export const isAudio = createItemTypeCheck(Item.AUDIO_URL)
export const isZip = createItemTypeCheck(Item.EXTERNAL_ZIP)
export const isAdvertJson = createItemTypeCheck(Item.ADVERT_JSON)

type TypedItem = Pick<ContentItem, 'contentItemType'>
/** Sponsor images are excluded. */
export const isImage = (item: TypedItem) => isPNGImage(item) || isJPGImage(item) || isInfographic(item)
/**
 * Accepts the same kinds for which `getContentItemFileName()` returns a name. Keep the two in
 * step, or a downloadable item could end up with an empty file name.
 */
export const isDownloadableContentItem = (item: TypedItem) => isImage(item) || isZip(item)

/** The name of the item's file in the edition folder. Empty if the item isn't a file. */
export function getContentItemFileName(item: Pick<ContentItem, 'id' | 'contentItemType'>) {
  if (isPNGImage(item)) return `Image-${item.id}.png`
  // Infographics are stored as JPG: id 7 gives `Image-7.jpg`.
  if (isJPGImage(item) || isInfographic(item)) return `Image-${item.id}.jpg`
  return isZip(item) ? `${item.id}.zip` : ''
}

export const isNGReader = createAssetTypeCheck(EAssetType.NG_READER_ZIP)
export const isCoordinates = createAssetTypeCheck(EAssetType.COORDINATES_JSON)
export const isMetaData = createAssetTypeCheck(EAssetType.METADATA_JSON)
export const isPdf = createAssetTypeCheck(EAssetType.PDF)
export const isPreview = createAssetTypeCheck(EAssetType.PREVIEW)
export const isHtml = createAssetTypeCheck(EAssetType.HTML)
export const isHTMLBundle = createAssetTypeCheck(EAssetType.HTML_BUNDLE_ZIP)
/**
 * Articles without an asset of this type are left out when the articles of a printed edition are
 * listed.
 */
export const isValidContentAsset = createAssetTypeCheck(EContentAssetType.ALB_HTML)

type TypedAsset = Pick<ManifestAsset, 'type'>
/**
 * HTML bundle archives don't pass this check.
 */
export const isValidPageAsset = (asset: TypedAsset) => isPreview(asset) || isPdf(asset) || isHtml(asset)
