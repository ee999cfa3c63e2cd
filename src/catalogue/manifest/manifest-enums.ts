/** Card types in a manifest. Compared case-insensitively. */
export enum ECardType {
  THUMBNAIL = 'Thumbnail',
  ARTICLE = 'Article',
  GALLERY = 'Gallery',
  GALLERY_DARK = 'GalleryDark',
}

/** Types of content items in a manifest. */
export enum EContentItemType {
  IMAGE_PNG = 'image/png',
  IMAGE_JPG = 'image/jpeg',
  INFOGRAPHIC = 'graphic/jpeg',
  AUTHOR_IMAGE_PNG = 'authorImage/png',
  AUTHOR_IMAGE_JPG = 'authorImage/jpeg',
  ADVERT_IMAGE_PNG = 'advertImage/png',
  ADVERT_IMAGE_JPG = 'advertImage/jpeg',
  SPONSOR_IMAGE_PNG = 'sponsorImage/png',
  SPONSOR_IMAGE_JPG = 'sponsorImage/jpeg',
  EXTERNAL_ZIP = 'external/zip',
  ADVERT_JSON = 'advert/json',
  ADVERT_URL = 'ad/url',
  AUDIO_URL = 'audio/url',
  /** The app itself renders this item, from data that the item refers to. */
  HOST_RENDERED = 'metadata/host-rendered',
}

/** Types of content assets in a manifest. */
export enum EContentAssetType {
  ALB_HTML = 'alb/html',
}

/** Types of assets that belong to a publication or page in a manifest. */
export enum EAssetType {
  NG_READER_ZIP = 'nextGenReader/zip',
  COORDINATES_JSON = 'coordinates/json',
  PDF = 'application/pdf',
  PREVIEW = 'preview/jpeg',
  HTML = 'text/html',
  METADATA_JSON = 'metadata/json',
  HTML_BUNDLE_ZIP = 'asset/zip',
}
