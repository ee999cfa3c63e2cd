/*
 * Assembles the complete Dutch table from one object per subject area, with the settings groups
 * nested one level deeper than the rest.
 */
import {developerSettingsTexts} from '#/i18n/texts/en/developer-settings'
import type {english} from '#/i18n/texts/en/english'
import {accountSettingsTexts} from '#/i18n/texts/nl/account-settings'
import {archiveTexts} from '#/i18n/texts/nl/archive'
import {audioAndModalsTexts} from '#/i18n/texts/nl/audio-and-modals'
import {captionsTexts} from '#/i18n/texts/nl/captions'
import {errorsTexts} from '#/i18n/texts/nl/errors'
import {helpSettingsTexts} from '#/i18n/texts/nl/help-settings'
import {kioskTexts} from '#/i18n/texts/nl/kiosk'
import {loginTexts} from '#/i18n/texts/nl/login'
import {noticesTexts} from '#/i18n/texts/nl/notices'
import {onboardingTexts} from '#/i18n/texts/nl/onboarding'
import {permissionSettingsTexts} from '#/i18n/texts/nl/permission-settings'
import {readingSettingsTexts} from '#/i18n/texts/nl/reading-settings'
import {searchAndBookmarksTexts} from '#/i18n/texts/nl/search-and-bookmarks'
import {viewerTexts} from '#/i18n/texts/nl/viewer'
import {webContentTexts} from '#/i18n/texts/nl/web-content'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Spreading merges only the first level of keys: if two parts shared one, the later part would
 * replace the earlier group whole. Nesting also keeps equal names apart, as noInternet is a plain
 * string from noticesTexts at the root but an object with a title from helpSettingsTexts under
 * settings. The developer settings come from the English table, so they appear in English here
 * too.
 */
export const dutch: Translated<typeof english> = {
  ...captionsTexts,
  ...errorsTexts,
  ...noticesTexts,
  ...kioskTexts,
  ...archiveTexts,
  ...viewerTexts,
  ...searchAndBookmarksTexts,
  ...audioAndModalsTexts,
  ...webContentTexts,
  ...loginTexts,
  ...onboardingTexts,
  settings: {
    ...accountSettingsTexts,
    ...readingSettingsTexts,
    ...permissionSettingsTexts,
    ...helpSettingsTexts,
    ...developerSettingsTexts,
  },
}
