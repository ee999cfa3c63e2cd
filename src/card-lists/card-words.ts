/** Look of a card of a card list. */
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

/** How a tapped card opens; compared ignoring case. */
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

/** Layout of a card list. */
export enum EExternalCardListType {
  MULTI_CARD_PER_ROW = 'multiCardPerRow',
  SINGLE_CARD_PER_ROW = 'singleCardPerRow',
}

/** How card-list credentials go into a request; compared ignoring case. */
export enum EExternalCredentialsType {
  USER_AGENT_APPEND = 'userAgentAppend',
  CREDENTIALS = 'credentials',
  URL_PATTERN_REPLACE = 'urlPatternReplace',
  AUTHORIZATION_HEADER = 'authorizationHeader',
}

/** Kinds of card-list screen. */
export enum ECardlistScreens {
  MAIN = 'cardlistsMain',
  SUB = 'cardlistsSub',
  WEB = 'cardlistsWebview',
}
