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
