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

/** The environment that every web content module has. The remote configuration can add others. */
export enum EExternalWebContentEnvironments {
  PRODUCTION = 'production',
}
