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

/** Takes the name of a member ("LIVE_NEWS"), not its value ("liveNews"). */
export const isExternalWebContentModule = (name: string): name is keyof typeof EExternalWebContentModule =>
  Object.keys(EExternalWebContentModule).includes(name)
