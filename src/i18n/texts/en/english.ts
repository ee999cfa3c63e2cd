/*
 * Joins the English text groups into one object, from which a text is read by key path. Most
 * groups are spread at the top level, and the five settings groups are collected under `settings`,
 * so the account heading is found at `settings.account.title`.
 */
import {accountSettingsTexts} from '#/i18n/texts/en/account-settings'
import {archiveTexts} from '#/i18n/texts/en/archive'
import {audioAndModalsTexts} from '#/i18n/texts/en/audio-and-modals'
import {captionsTexts} from '#/i18n/texts/en/captions'
import {developerSettingsTexts} from '#/i18n/texts/en/developer-settings'
import {errorsTexts} from '#/i18n/texts/en/errors'
import {helpSettingsTexts} from '#/i18n/texts/en/help-settings'
import {kioskTexts} from '#/i18n/texts/en/kiosk'
import {loginTexts} from '#/i18n/texts/en/login'
import {noticesTexts} from '#/i18n/texts/en/notices'
import {onboardingTexts} from '#/i18n/texts/en/onboarding'
import {permissionSettingsTexts} from '#/i18n/texts/en/permission-settings'
import {readingSettingsTexts} from '#/i18n/texts/en/reading-settings'
import {searchAndBookmarksTexts} from '#/i18n/texts/en/search-and-bookmarks'
import {viewerTexts} from '#/i18n/texts/en/viewer'
import {webContentTexts} from '#/i18n/texts/en/web-content'

/**
 * Spreading is shallow: if two groups at the same level share a key, the later one replaces the
 * whole earlier branch. The `settings` level prevents such a clash, since `noticesTexts` has
 * `noInternet` as a string and `helpSettingsTexts` has it as an object. A new group needs
 * top-level keys that are unique at its level.
 */
export const english = {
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
