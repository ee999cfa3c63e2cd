/**
 * The closed vocabularies that many parts share. Their values leave the process: stored state, backend requests, links,
 * messages to hosted pages and analytics events hold them, so they stay exact to the letter. Order counts where a caller
 * goes through all members.
 */

/** Every screen and navigator, by route name. Also the words of "nav" app links and the current route of analytics events. */
export enum EAppRouteName {
  ONBOARDING_NAVIGATOR = 'OnboardingNavigator',
  TAB_NAVIGATOR = 'TabNavigator',
  BOOKMARKS_STACK_NAVIGATOR = 'BookmarksStackNavigator',
  KIOSK_STACK_NAVIGATOR = 'KioskStackNavigator',
  SETTINGS_STACK_NAVIGATOR = 'SettingsStackNavigator',
  BOOKMARKS = 'Bookmarks',
  ARTICLE_VIEWER = 'ArticleViewer',
  SINGLE_ARTICLE_VIEWER = 'SingleArticleViewer',
  SEARCH = 'Search',
  LOADING = 'Loading',
  ARCHIVE = 'Archive',
  KIOSK = 'Home',
  MORE = 'More',
  LOGIN = 'Login',
  WEBVIEW = 'Webview',
  VIEWER = 'Viewer',
  SECTIONS = 'Sections',
  SETTINGS = 'Settings',
  NOTIFICATION_SETTINGS = 'Notifications',
  NOTIFICATION_PREFERENCE_SETTINGS = 'ToggleNotifications',
  ACCOUNT_SETTINGS = 'AccountSettings',
  DISPLAY_SETTINGS = 'DisplaySettings',
  AUTOMATIC_DL_SETTINGS = 'AutomaticDownloadSettings',
  EDITION_SETTINGS = 'EditionsSettings',
  GEOLOCATION_SETTINGS = 'GeolocationSettings',
  HELP_SETTINGS = 'HelpSettings',
  FEEDBACK_SETTINGS = 'FeedbackSettings',
  CREDIT_SETTINGS = 'CreditSettings',
  ABOUT_SETTINGS = 'AboutSettings',
  DEV_SETTINGS = 'DevSettings',
  OFFLINE_SETTINGS = 'OfflineSettings',
  BRANDPRODUCT_SETTINGS = 'BrandproductSettings',
  REGION_SETTINGS = 'RegionSettings',
  EXTERNAL_LINKS_SETTINGS = 'ExternalLinksSettings',
  EXTERNAL_WEB_CONTENT = 'ExternalWebContent',
  EXTERNAL_WEB_CONTENT_DEFAULT = 'ExternalWebContentDefault',
  EXTERNAL_WEB_CONTENT_LIVE_NEWS = 'ExternalWebContentLiveNews',
  EXTERNAL_WEB_CONTENT_LATEST = 'ExternalWebContentLatest',
  EXTERNAL_WEB_CONTENT_PUZZLES = 'ExternalWebContentPuzzles',
  EXTERNAL_WEB_CONTENT_FOR_YOU = 'ExternalWebContentForYou',
  EXTERNAL_WEB_CONTENT_LIFE = 'ExternalWebContentLife',
  EXTERNAL_WEB_CONTENT_PODCAST = 'ExternalWebContentPodcast',
  EXTERNAL_WEB_CONTENT_WEB_BOOKMARKS = 'ExternalWebContentBookmarks',
  EXTERNAL_WEB_CONTENT_NEWSLETTER = 'Newsletter',
  EXTERNAL_WEB_CONTENT_ACCOUNT = 'Account',
  EXTERNAL_WEB_CONTENT_SEARCH = 'ExternalWebContentSearch',
  ON_DEVICE_WEBAPP1 = 'OnDeviceWebapp1',
  FOLVIA = 'Folvia',
  CARD_CONTENT_WEBVIEW = 'CardContentWebview',
  INTERNAL_CARDLISTS = 'InternalCardList',
  CARDLISTS1 = 'Cardlists1',
  CARDLISTS2 = 'Cardlists2',
  SUB_CARDLISTS = 'SubCardlists',
}

/** Route parameters that more than one part reads. */
export enum ENavigationParams {
  DEEPLINK_PAYLOAD = 'deepLinkPayload',
}

/** Where an address opens that may not open inside the application. */
export enum EBrowserType {
  NATIVE = 'NATIVE',
  INAPP = 'INAPP',
}

/** What a tapped link of a reader page does. */
export enum ESuggestedAction {
  OPEN_LINK_HANDLING = 'openThroughLinkHandling',
  OPEN_INAPP_BROWSER = 'openInAppBrowser',
  OPEN_EXTERNAL_BROWSER = 'openExternalBrowser',
  OPEN_ALB = 'openALB',
}

/** What a push payload asks for. */
export enum EPushNotificationActionType {
  DEEPLINK = 'DEEPLINK',
  DEEPLINK_EXTERNAL_WEB_CONTENT = 'DEEPLINK_LIVE_NEWS',
}

/** Module codes of push payloads; each leads to the route of the same name, `HOME` to `KIOSK`. */
export enum EPushNotificationToAppRouteName {
  EXTERNAL_WEB_CONTENT_LIVE_NEWS = 'LIVE_NEWS',
  EXTERNAL_WEB_CONTENT_PUZZLES = 'PUZZLES',
  EXTERNAL_WEB_CONTENT_FOR_YOU = 'FOR_YOU',
  CARDLISTS1 = 'CARDLISTS1',
  CARDLISTS2 = 'CARDLISTS2',
  INTERNAL_CARDLISTS = 'INTERNAL_CARDLISTS',
  HOME = 'HOME',
}

/** Page types of the backend’s redirector address; also the names of the settings panes that show them. */
export enum REDIRECTIONS {
  CREDITS = 'ContactOrbel',
  PRIVACY = 'Privacy',
  LEGAL = 'Disclaimer',
  FAQS = 'Help',
  CMP = 'Cmp',
  LOGIN = 'Login',
  PASSWORD = 'PasswordForgotten',
  FEEDBACK_FORM = 'FeedbackForm',
  ADDITIONAL_SETTINGS = 'AdditionalSettings',
}

/** Why the app-open flow was asked for. */
export enum EAppOpenFlow {
  APP_STARTUP = 'APP_STARTUP',
  RETURN_FROM_BACKGROUND = 'RETURN_FROM_BACKGROUND',
  RECONNECTED_TO_INTERNET = 'RECONNECTED_TO_INTERNET',
}

/** How the application was opened, for analytics. */
export enum EAppOpenedBy {
  UNKNOWN = 'unknown',
  REGULAR_APP_OPEN = 'regular_app_open',
  PUSH_NOTIFICATION_CLICK = 'push_notification_click',
  URL_DEEPLINK = 'url_deeplink',
}

/** Detail of an opening that had neither link nor push message. */
export enum EAppOpenedByDetails {
  FRESH_APP_OPEN = 'fresh open',
  RETURN_FROM_BACKGROUND = 'background',
}

/** `ACTIVE` is the platform’s own word for the foreground. */
export enum EAppCurrentState {
  FOREGROUND = 'FOREGROUND',
  BACKGROUND = 'BACKGROUND',
  ACTIVE = 'active',
}

/** Changes told to connectivity listeners. */
export enum EConnectivityChangeStatus {
  RECONNECTED = 'RECONNECTED',
  DISCONNECTED = 'DISCONNECTED',
}

export enum EOrientation {
  PORTRAIT = 'PORTRAIT',
  LANDSCAPE = 'LANDSCAPE',
}

/** Class of the backend, read off its address. */
export enum EEnvironmentTypes {
  PRODUCTION = 'PROD',
  UAT = 'UAT',
  DEVELOPMENT = 'DEV',
}

export enum ELanguage {
  FRENCH = 'fr',
  ENGLISH = 'en',
  DUTCH = 'nl',
  GERMAN = 'de',
  ITALIAN = 'it',
}

/** Kind of a publication record of the backend. */
export enum EPublicationType {
  MAIN = 'Main',
  SUPPLEMENT = 'Supplement',
}

/** Format of a publication record; compared ignoring case. */
export enum EPublicationTitleFormat {
  REPLICA = 'NewsPaper',
  NEXTGEN = 'TabletOptimized',
  HTML_BUNDLE = 'HtmlBundle',
}

/** Whether a content package is out or still a preview. */
export enum EContentPackageStatus {
  OK = 'OK',
  PREVIEW = 'PREVIEW',
}

/** Format of an edition manifest; compared exactly. */
export enum EManifestFormat {
  NEXT_GEN = 'DaziDar',
  REPLICA = 'Replica',
  HTML_BUNDLE = 'HtmlBundle',
}

/** Formats offered to the reader. */
export enum EReadingFormat {
  REPLICA = 'Replica',
  NEXTGEN = 'DaziDar',
  HTML_BUNDLE = 'HtmlBundle',
}

/** Layout of replica pages in landscape on tablets. */
export enum EReadingMode {
  SINGLE_PAGE = 'SINGLE_PAGE',
  DUAL_PAGE = 'DUAL_PAGE',
}

/** Cards of an edition manifest; compared ignoring case. */
export enum ECardType {
  THUMBNAIL = 'Thumbnail',
  ARTICLE = 'Article',
  GALLERY = 'Gallery',
  GALLERY_DARK = 'GalleryDark',
}

/** Border of a page thumbnail card in the reader. */
export const EBorder = {SELECTED: 0, GALLERYDARK: 1, GALLERYLIGHT: 2, NONE: 3} as const
export type EBorder = (typeof EBorder)[keyof typeof EBorder]

/** Content items of an edition manifest. */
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
  /** Drawn by the application from what it refers to. */
  HOST_RENDERED = 'metadata/host-rendered',
}

/** Content assets of an edition manifest. */
export enum EContentAssetType {
  ALB_HTML = 'alb/html',
}

/** Assets of a publication or page in an edition manifest. */
export enum EAssetType {
  NG_READER_ZIP = 'nextGenReader/zip',
  COORDINATES_JSON = 'coordinates/json',
  PDF = 'application/pdf',
  PREVIEW = 'preview/jpeg',
  HTML = 'text/html',
  METADATA_JSON = 'metadata/json',
  HTML_BUNDLE_ZIP = 'asset/zip',
}

/** Size codes in content addresses and cover file names. */
export enum ESizes {
  SMALL = 'SMALL',
  MEDIUM = 'MEDIUM',
  LARGE = 'LARGE',
}

/** Where a share started. */
export enum ESharingOrigin {
  NEXTGEN = 'DaziDar',
  REPLICA = 'Replica',
  LIVE_NEWS = 'Live News',
}

/** Kind of an edition download, also told to the backend. */
export enum EDownloadType {
  AUTOMATIC_DOWNLOAD = 'Automatic',
  MANUAL_DOWNLOAD = 'Manual',
  SINGLE_PAGE_DOWNLOAD = 'SinglePage',
}

/** What a publication card shows; computed, never stored. */
export enum EDownloadStatus {
  downloading = 'downloading',
  downloaded = 'downloaded',
  notDownloaded = 'notDownloaded',
}

/** How a download ended, as reported to the backend. `ABORTED`: the application stopped during it. */
export enum EConfirmDownloadStatus {
  CONFIRMED = 'confirmed',
  FAILED = 'failed',
  CANCELLED = 'cancelled',
  ABORTED = 'aborted',
}

/** Which editions a kiosk slider shows; `FOLVIA` is the leaflet slider. */
export enum EKioskPublicationType {
  RECENT = 'RECENT',
  SUPPLEMENTS = 'SUPPLEMENTS',
  HORS_SERIES = 'HORS_SERIES',
  SPOTLIGHT = 'SPOTLIGHT',
  MAGAZINES = 'MAGAZINES',
  FOLVIA = 'FOLVIA',
}

/** Tabs and categories of the archive. */
export enum EArchiveType {
  RECENT = 'RECENT',
  SUPPLEMENTS = 'SUPPLEMENTS',
  HORS_SERIES = 'HORS_SERIES',
  DOWNLOADED = 'DOWNLOADED',
  MAGAZINES = 'MAGAZINES',
}

/** Names of the backend’s profile values. */
export enum EProfileValues {
  BRANDPRODUCT = 'Brands',
  REGION = 'Regio',
  EMAIL_SUPPORT = 'EmailSupport',
  SUPPORT_PHONE1 = 'SupportPhone1',
  SUPPORT_PHONE2 = 'SupportPhone2',
  HORS_SERIES = 'AdditionalDownloadTokens',
  SHARE_URL = 'ShareUrl',
  CONTACT_FORM_URL = 'ContactFormUrl',
}

/** How the user signed in. */
export enum EAuthenticationProvider {
  EMAIL = 'EMAIL_PASSWORD',
  OPENID_CONNECT = 'OPENID_CONNECT',
}

/** How the user pays for access; `EMPTY` when nobody is signed in. */
export enum EPaymentMethod {
  SUBSCRIPTION = 'subscription',
  UNKNOWN = 'unknown',
  EMPTY = '',
}

/** Kinds of push token. */
export enum EPushNotificationTokenType {
  FCM = 'FCM',
  APNS = 'APNS',
}

/** State of the rate-the-app survey. */
export enum ESurveyStatus {
  NONE = 'NONE',
  DO_NOT_SHOW_AGAIN = 'DO_NOT_SHOW_AGAIN',
  REMIND_ME_LATER = 'REMIND_ME_LATER',
}

/** Answers of the rate-the-app and feedback dialogs, as analytics get them. */
export enum RateMyAppOutcome {
  RATE = 'Rate',
  LATER = 'Later',
  NO_THANKS = 'NoThanks',
  DISLIKE = 'Dislike',
  COMPLAIN = 'Complain',
}

/** Keys of the web content modules. */
export enum EExternalWebContentModule {
  DEFAULT = 'default',
  LIVE_NEWS = 'liveNews',
  LATEST = 'latest',
  LIFE = 'life',
  PUZZLES = 'puzzles',
  FOR_YOU = 'forYou',
  CARDLISTS = 'cardlists',
  PODCAST = 'podcast',
  SHARED_STORAGE = 'sharedStorage',
  NEWSLETTER = 'newsletter',
  ACCOUNT = 'account',
  SEARCH = 'search',
  WEB_BOOKMARKS = 'webBookmarks',
}

/** The environment that every module has. */
export enum EExternalWebContentEnvironments {
  PRODUCTION = 'production',
}

/** Field names of a web content environment record. */
export enum EExternalWebContentEnvironmentsKeys {
  AUTH_KEY = 'authKey',
  HOME_URL = 'homeUrl',
}

/** How fresh the tokens must be that a hosted page asks for. */
export enum ERequestTokenState {
  NEW = 'NEW',
  REFRESH = 'REFRESH',
  FORCE_REFRESH = 'FORCE_REFRESH',
}

/** Outcome of a token request, told to the hosted page. */
export enum ETokenResponseMessage {
  SUCCESS = 'SUCCESS',
  UNKNOWN_ERROR = 'UNKNOWN_ERROR',
  NO_SUCH_TOKEN = 'NO_SUCH_TOKEN',
  SERVICE_ERROR = 'SERVICE_ERROR',
  HTTP_ERROR = 'BACKEND_NOT_REACHABLE',
  NO_INTERNET = 'NO_INTERNET',
  NOT_AUTHENTICATED = 'NOT_AUTHENTICATED',
  NOT_AUTHORISED = 'NOT_AUTHORISED',
}

/** Outcome of a single token, by the backend’s refusal code. */
export enum ETokenSpecificErrorMsg {
  UNKNOWN_ERROR = 'UNKNOWN_ERROR',
  E24 = 'NOT_AUTHORISED',
  E28 = 'WEBSERVICE_NOT_REACHABLE',
}

/** Result of an article share, told to the hosted page. */
export enum EExternalWebContentArticleSharing {
  SUCCESS = 'SUCCESS',
  ERROR = 'ERROR',
}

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

/** Alignment of a card list. */
export enum EAlignmentType {
  CENTER = 'center',
  LEFT_ALIGNED = 'leftAligned',
  RIGHT_ALIGNED = 'rightAligned',
}

/** Kinds of card-list screen. */
export enum ECardlistScreens {
  MAIN = 'cardlistsMain',
  SUB = 'cardlistsSub',
  WEB = 'cardlistsWebview',
}

/** True for the leaflet slider of the kiosk. */
export const isFolviaSlider = <Slider extends {type?: unknown}>(
  slider: Slider,
): slider is Slider & {type: EKioskPublicationType.FOLVIA} => slider.type === EKioskPublicationType.FOLVIA

/** Takes the name of a member ("LIVE_NEWS"), not its value ("liveNews"). */
export const isExternalWebContentModule = (name: string): name is keyof typeof EExternalWebContentModule =>
  Object.keys(EExternalWebContentModule).includes(name)
