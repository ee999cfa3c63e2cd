/** The design of a card in a card list. */
export enum EExternalCardType {
  MAIN_THUMBNAIL_CARD = 'mainThumbnailCard',
  THUMBNAIL_CARD = 'thumbnailCard',
  BASIC_CONTENT_CARD = 'basicContentCard',
  BASIC_CONTENT_SERIES_CARD = 'basicContentSeriesCard',
  INTERNAL_CONTENT_CARD = 'internalContentCard',
  ZKM_LARGE_THUMBNAIL_CARD = 'zkmContentCard',
  ZKM_SMALL_THUMBNAIL_CARD = 'zkmContentSeriesCard',
  SAVED_ARTICLES_CARD = 'savedArticlesCard',
  SEARCH_RESULT_CARD = 'searchResultCard',
}

/** How a card opens when it is pressed. Compared case-insensitively. */
export enum EExternalAssetType {
  INTERNAL_CONTENT_HTML = 'internalContent/html',
  VIEWER_NAVIGATION_HTML = 'viewerNavigation/html',
  EXTERNAL_CONTENT_HTML = 'externalContent/html',
  EXTERNAL_BROWSER_HTML = 'externalBrowser/html',
  NEWSLETTER_HTML = 'newsletter/html',
  CARDLIST_JSON = 'cardLists/json',
  IMAGE_JPEG = 'image/jpeg',
  IMAGE_PNG = 'image/png',
  AUDIO_MP3 = 'audio/mp3',
}

/** The layout of a card list. */
export enum EExternalCardListType {
  MULTI_CARD_PER_ROW = 'multiCardPerRow',
  SINGLE_CARD_PER_ROW = 'singleCardPerRow',
}

/** How credentials are added to a request. Compared case-insensitively. */
export enum EExternalCredentialsType {
  USER_AGENT_APPEND = 'userAgentAppend',
  CREDENTIALS = 'credentials',
  URL_PATTERN_REPLACE = 'urlPatternReplace',
  AUTHORIZATION_HEADER = 'authorizationHeader',
}

/** Types of card-list screens. */
export enum ECardlistScreens {
  MAIN = 'cardlistsMain',
  SUB = 'cardlistsSub',
  WEB = 'cardlistsWebview',
}
