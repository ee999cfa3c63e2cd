/*
 * Maps icon names to the functions that draw the default icons. Nothing is drawn here: the table
 * stores the functions, and a caller looks one up by name and calls it with its own colour and
 * size. The names of navigation icons are computed by the same function that the lookup uses, so
 * both sides agree on them. Other names are written out and are what a newspaper's icon set has to
 * match to replace an icon.
 */
import {EAppRouteName} from '#/core/navigation/routes'
import * as audio from '#/icons/default/audio'
import * as placeholders from '#/icons/default/card-placeholders'
import {apple, google} from '#/icons/default/companies'
import * as controls from '#/icons/default/controls'
import {geoDenied, geoPermitted} from '#/icons/default/location'
import * as menu from '#/icons/default/menu'
import * as actions from '#/icons/default/publication-actions'
import * as reading from '#/icons/default/reading'
import {
  readerFormatPhoneOptimised,
  readerFormatPhonePrint,
  readerFormatTabletOptimised,
  readerFormatTabletPrint,
  readingModeDualPage,
  readingModeSinglePage,
} from '#/icons/default/reading-format-pictures'
import type {IconSet} from '#/icons/icon-function'
import {getNavigationItemIconName} from '#/icons/navigation-icon-name'

/**
 * These routes have default navigation icons, with the active and the inactive state sharing one
 * drawing. Both names are still needed, because each state is looked up separately. Several other
 * names share a drawing too: `cancel`, `captionClose`, `sectionClose` and `mediaPlayerClose` all
 * use the cross, yet can be replaced one by one. Shorthand entries such as `google`, `geoDenied`
 * and `readingModeDualPage` take their icon name from the import, so renaming such an import would
 * also rename the icon.
 */
const {MORE, SETTINGS, ARCHIVE} = EAppRouteName

/** The default icons. The newspaper's own icon set can add icons, or replace a default icon with one of the same name. */
export const defaultIcons: IconSet = {
  [getNavigationItemIconName({navigationItem: MORE})]: menu.more,
  [getNavigationItemIconName({navigationItem: MORE, active: true})]: menu.more,
  [getNavigationItemIconName({navigationItem: SETTINGS})]: menu.settings,
  [getNavigationItemIconName({navigationItem: SETTINGS, active: true})]: menu.settings,
  [getNavigationItemIconName({navigationItem: SETTINGS, moreMenu: true})]: menu.settings,
  [getNavigationItemIconName({navigationItem: ARCHIVE})]: menu.archive,
  [getNavigationItemIconName({navigationItem: ARCHIVE, active: true})]: menu.archive,
  [getNavigationItemIconName({navigationItem: ARCHIVE, moreMenu: true})]: menu.archive,
  toDownload: actions.toDownload,
  toUpdate: actions.toUpdate,
  downloaded: actions.downloaded,
  selected: actions.selected,
  notSelected: actions.notSelected,
  cancel: controls.cross,
  listItemRight: controls.chevronRight,
  chevronRight: controls.chevronRight,
  chevronRightSmall: controls.chevronRightSmall,
  arrowRight: controls.arrowRight,
  checkmark: controls.checkmark,
  caption: reading.caption,
  captionClose: controls.cross,
  sectionOpen: reading.sectionOpen,
  backButton: controls.backButton,
  archive: menu.archive,
  google,
  apple,
  headerMoreActions: menu.headerMoreActions,
  archiveEdit: actions.bin,
  sectionClose: controls.cross,
  sectionCloseSmall: controls.crossSmall,
  isVisible: controls.isVisible,
  isVisibleOff: controls.isVisibleOff,
  albShare: reading.share,
  fontSize: reading.fontSize,
  speaker: audio.speaker,
  playNext: audio.playNext,
  play: audio.play,
  pause: audio.pause,
  skip: audio.skip,
  jumpBack: audio.jumpBack,
  jumpForward: audio.jumpForward,
  mediaPlayerClose: controls.cross,
  externalLink: controls.externalLink,
  pubCard: placeholders.picture,
  pubDescription: placeholders.pubDescription,
  basicContentPreviewCard: placeholders.picture,
  basicContentDescription: placeholders.basicContentDescription,
  readerFormatPhonePrint,
  readerFormatTabletPrint,
  readerFormatPhoneOptimised,
  readerFormatTabletOptimised,
  readingModeSinglePage,
  readingModeDualPage,
  urlNavigation: controls.urlNavigation,
  bookmarkInactive: reading.bookmarkInactive,
  bookmarkActive: reading.bookmarkActive,
  settings: menu.settings,
  geoPermitted,
  geoDenied,
  deleteBookmark: reading.deleteBookmark,
  search: controls.search,
  clearSearch: controls.clearSearch,
  mediaPlayerQueue: audio.queue,
  largeMediaPlayerClose: controls.chevronDown,
  mediaPlayerSkipToPrevious: audio.skipToPrevious,
  mediaPlayerSkipToNext: audio.skipToNext,
  mediaPlayerJumpBackward_15: audio.jumpBackLarge,
  mediaPlayerJumpForward_15: audio.jumpForward,
}
