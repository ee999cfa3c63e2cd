import type {AppModuleConfig} from '#/core/config/groups/navigation'
import {EExternalWebContentModule} from '#/core/config/web-content-modules'
import {isTablet} from '#/core/device/device-info'
import {EAppRouteName} from '#/core/navigation/routes'

const home: AppModuleConfig = {
  type: 'ewc',
  title: 'Home',
  screenRoute: EAppRouteName.EXTERNAL_WEB_CONTENT_LIVE_NEWS,
  externalWebContentKey: EExternalWebContentModule.LIVE_NEWS,
  authTokenResource: 'ZKM/newsContent',
  iOSSwipeGesturesEnabled: true,
  isOverlay: true,
  disableReload: false,
}

const latest: AppModuleConfig = {
  ...home,
  title: 'Latest',
  screenRoute: EAppRouteName.EXTERNAL_WEB_CONTENT_LATEST,
  externalWebContentKey: EExternalWebContentModule.LATEST,
}

const search: AppModuleConfig = {
  ...home,
  title: 'Search',
  screenRoute: EAppRouteName.EXTERNAL_WEB_CONTENT_SEARCH,
  externalWebContentKey: EExternalWebContentModule.SEARCH,
}

const newspaper: AppModuleConfig = {
  type: 'kiosk',
  title: 'Newspaper',
  screenRoute: EAppRouteName.KIOSK,
  isOverlay: false,
  header: isTablet()
    ? {isSmallLogo: false, left: 'logo', middle: 'empty', right: ['archive']}
    : {isSmallLogo: false, left: 'empty', middle: 'title', right: ['archive']},
}

const puzzles: AppModuleConfig = {
  type: 'ewc',
  title: 'Puzzles',
  screenRoute: EAppRouteName.EXTERNAL_WEB_CONTENT_PUZZLES,
  externalWebContentKey: EExternalWebContentModule.PUZZLES,
  authTokenResource: 'ZKM/puzzles',
  isOverlay: false,
  disableReload: false,
}

const podcasts: AppModuleConfig = {
  type: 'ewc',
  title: 'Podcasts',
  screenRoute: EAppRouteName.EXTERNAL_WEB_CONTENT_PODCAST,
  externalWebContentKey: EExternalWebContentModule.PODCAST,
  authTokenResource: 'ZKM/newsContent',
  isOverlay: true,
  disableReload: false,
  disableRootInjectionInHistory: true,
  header: {middle: 'title'},
}

const newsletters: AppModuleConfig = {
  type: 'cardlist',
  title: 'Newsletters',
  screenRoute: EAppRouteName.CARDLISTS1,
  isOverlay: false,
  disableReload: false,
  cardlists: {resource: 'newsletter', screenTitle: 'Newsletters'},
  header: {left: 'empty', middle: 'title'},
}

const settings: AppModuleConfig = {
  type: 'other',
  title: 'Settings',
  screenRoute: EAppRouteName.SETTINGS,
  isOverlay: false,
  disableReload: false,
}

const middle = [puzzles, search]
/** The tabs, in their order. Tabs that don't fit in the tab bar are in the More menu. */
export const modules = [
  ...[home, latest],
  // On phones, the tab bar has no room for the newspaper, so it is in the More menu.
  ...(isTablet() ? [newspaper, ...middle] : [...middle, newspaper]),
  ...[podcasts, newsletters, settings],
]

export const bottomMenuBar = {maxItems: isTablet() ? 6 : 5}
