import {EAssetType, EContentAssetType, EContentItemType as Item} from '#/catalogue/manifest/manifest-enums'
import type {ContentItem, ManifestAsset} from '#/catalogue/manifest/manifest.types'

const itemTest =
  (...types: string[]) =>
  (item: Pick<ContentItem, 'contentItemType'>) =>
    types.includes(item.contentItemType)

const assetTest = (type: string) => (asset: Pick<ManifestAsset, 'type'>) => asset.type === type

export const isPNGImage = itemTest(Item.IMAGE_PNG, Item.AUTHOR_IMAGE_PNG, Item.ADVERT_IMAGE_PNG)
const isJPGImage = itemTest(Item.IMAGE_JPG, Item.ADVERT_IMAGE_JPG, Item.AUTHOR_IMAGE_JPG)
const isInfographic = itemTest(Item.INFOGRAPHIC)
export const isAuthorImage = itemTest(Item.AUTHOR_IMAGE_JPG, Item.AUTHOR_IMAGE_PNG)
export const isAdvertImage = itemTest(Item.ADVERT_IMAGE_JPG, Item.ADVERT_IMAGE_PNG)
export const isAudio = itemTest(Item.AUDIO_URL)
export const isZip = itemTest(Item.EXTERNAL_ZIP)
export const isAdvertJson = itemTest(Item.ADVERT_JSON)

type Typed = Pick<ContentItem, 'contentItemType'>
/** Sponsor images are excluded. */
export const isImage = (item: Typed) => isPNGImage(item) || isJPGImage(item) || isInfographic(item)
export const isDownloadableContentItem = (item: Typed) => isImage(item) || isZip(item)

/** The name of the item's file in the edition folder. Empty if the item isn't a file. */
export function getContentItemFileName(item: Pick<ContentItem, 'id' | 'contentItemType'>) {
  if (isPNGImage(item)) return `Image-${item.id}.png`
  if (isJPGImage(item) || isInfographic(item)) return `Image-${item.id}.jpg`
  return isZip(item) ? `${item.id}.zip` : ''
}

export const isNGReader = assetTest(EAssetType.NG_READER_ZIP)
export const isCoordinates = assetTest(EAssetType.COORDINATES_JSON)
export const isMetaData = assetTest(EAssetType.METADATA_JSON)
export const isPdf = assetTest(EAssetType.PDF)
export const isPreview = assetTest(EAssetType.PREVIEW)
export const isHtml = assetTest(EAssetType.HTML)
export const isHTMLBundle = assetTest(EAssetType.HTML_BUNDLE_ZIP)
export const isValidContentAsset = assetTest(EContentAssetType.ALB_HTML)

type TypedAsset = Pick<ManifestAsset, 'type'>
export const isValidPageAsset = (asset: TypedAsset) => isPreview(asset) || isPdf(asset) || isHtml(asset)
