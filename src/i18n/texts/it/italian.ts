/*
 * Builds the complete Italian language object from the separate text groups. The groups are first
 * spread into one object checked against the English shape, then ownTexts is merged in to give the
 * exported value. Developer settings come from the English texts, so that part reads in English
 * here too.
 */
import {mergeObjects} from '#/core/store/merge-objects'
import {developerSettingsTexts} from '#/i18n/texts/en/developer-settings'
import type {english} from '#/i18n/texts/en/english'
import {accountSettingsTexts} from '#/i18n/texts/it/account-settings'
import {archiveTexts} from '#/i18n/texts/it/archive'
import {audioAndModalsTexts} from '#/i18n/texts/it/audio-and-modals'
import {captionsTexts} from '#/i18n/texts/it/captions'
import {errorsTexts} from '#/i18n/texts/it/errors'
import {helpSettingsTexts} from '#/i18n/texts/it/help-settings'
import {kioskTexts} from '#/i18n/texts/it/kiosk'
import {loginTexts} from '#/i18n/texts/it/login'
import {noticesTexts} from '#/i18n/texts/it/notices'
import {onboardingTexts} from '#/i18n/texts/it/onboarding'
import {ownTexts} from '#/i18n/texts/it/own'
import {permissionSettingsTexts} from '#/i18n/texts/it/permission-settings'
import {readingSettingsTexts} from '#/i18n/texts/it/reading-settings'
import {searchAndBookmarksTexts} from '#/i18n/texts/it/search-and-bookmarks'
import {viewerTexts} from '#/i18n/texts/it/viewer'
import {webContentTexts} from '#/i18n/texts/it/web-content'
import type {Translated} from '#/i18n/texts/translated'
import type {Translations} from '#/i18n/translations'

/**
 * With spread, a later group replaces an earlier one that has the same top-level key, so new
 * groups need distinct keys. The settings groups are nested one level down, where the same rule
 * applies among themselves.
 */
const translated: Translated<typeof english> = {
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

/**
 * ownTexts is joined after the check against English, so its keys are not part of that comparison.
 */
export const italian: Translations = mergeObjects(translated, ownTexts)
