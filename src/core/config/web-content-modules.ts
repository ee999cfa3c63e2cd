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

/** Every module has this environment. */
export enum EExternalWebContentEnvironments {
  PRODUCTION = 'production',
}
