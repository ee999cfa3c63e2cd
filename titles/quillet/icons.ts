import {EAppRouteName} from '#/core/navigation/routes'
import {urlNavigation} from '#/icons/default/controls'
import type {IconFunction, IconSet} from '#/icons/icon-function'
import {getNavigationItemIconName} from '#/icons/navigation-icon-name'

import * as controls from './drawings/controls'
import * as navigation from './drawings/navigation'
import * as logos from './logos'

/** The icons of a route: in the tab bar, and optionally in the More menu. */
export function route(
  navigationItem: EAppRouteName,
  plain: IconFunction,
  active: IconFunction,
  moreMenu?: IconFunction,
): IconSet {
  return {
    [getNavigationItemIconName({navigationItem})]: plain,
    [getNavigationItemIconName({navigationItem, active: true})]: active,
    ...(moreMenu && {[getNavigationItemIconName({navigationItem, moreMenu: true})]: moreMenu}),
  }
}

export const clientIcons: IconSet = {
  ...route(EAppRouteName.EXTERNAL_WEB_CONTENT_LIVE_NEWS, navigation.house, navigation.houseActive),
  ...route(EAppRouteName.EXTERNAL_WEB_CONTENT_LATEST, navigation.diamonds, navigation.diamondsActive),
  ...route(EAppRouteName.KIOSK, navigation.newspaper, navigation.newspaperActive, navigation.newspaperMenu),
  ...route(EAppRouteName.EXTERNAL_WEB_CONTENT_PUZZLES, navigation.crossword, navigation.crosswordActive),
  ...route(EAppRouteName.CARDLISTS1, navigation.letter, navigation.letterActive, navigation.letterMenuIcon),
  ...route(
    EAppRouteName.EXTERNAL_WEB_CONTENT_PODCAST,
    navigation.microphone,
    navigation.microphoneActive,
    navigation.microphoneMenu,
  ),
  ...route(EAppRouteName.EXTERNAL_WEB_CONTENT_SEARCH, navigation.search, navigation.searchActive, navigation.search),
  ...route(EAppRouteName.SETTINGS, navigation.gear, navigation.gearActive, navigation.gearMenu),
  ...route(EAppRouteName.MORE, navigation.more, navigation.moreActive),
  archiveEdit: controls.bin,
  archive: controls.pages,
  isVisible: controls.eyeCrossedOut,
  isVisibleOff: controls.eye,
  backButton: controls.arrowheadLeft,
  arrowRight: controls.arrowheadRight,
  listItemRight: controls.arrow,
  checkmark: controls.checkmark,
  urlNavigation,
  selected: controls.selected,
  notSelected: controls.notSelected,
  toDownload: controls.toDownload,
  sectionOpen: controls.book,
  sectionClose: controls.cross,
  separator: controls.separator,
  shortcutsSearch: controls.magnifier,
  shortcutsSavedArticles: controls.ribbon,
  albShare: controls.shareButton,
  fontSize: controls.fontSizeButton,
  chevronRight: controls.crossButton,
  clientLogo: logos.clientLogo,
  clientLogoSunday: logos.clientLogoSunday,
  clientLogoReader: logos.clientLogoReader,
  cardlistLogo: logos.cardlistLogo,
}
