/*
 * Assembles the complete French text tree from the separate topic objects, then passes it with
 * ownTexts through mergeObjects to make the one exported value. The intermediate tree stays
 * private to the module.
 */
import {mergeObjects} from '#/core/store/merge-objects'
import type {english} from '#/i18n/texts/en/english'
import {accountSettingsTexts} from '#/i18n/texts/fr/account-settings'
import {archiveTexts} from '#/i18n/texts/fr/archive'
import {audioAndModalsTexts} from '#/i18n/texts/fr/audio-and-modals'
import {captionsTexts} from '#/i18n/texts/fr/captions'
import {developerSettingsTexts} from '#/i18n/texts/fr/developer-settings'
import {errorsTexts} from '#/i18n/texts/fr/errors'
import {helpSettingsTexts} from '#/i18n/texts/fr/help-settings'
import {kioskTexts} from '#/i18n/texts/fr/kiosk'
import {loginTexts} from '#/i18n/texts/fr/login'
import {noticesTexts} from '#/i18n/texts/fr/notices'
import {onboardingTexts} from '#/i18n/texts/fr/onboarding'
import {ownTexts} from '#/i18n/texts/fr/own'
import {permissionSettingsTexts} from '#/i18n/texts/fr/permission-settings'
import {readingSettingsTexts} from '#/i18n/texts/fr/reading-settings'
import {searchAndBookmarksTexts} from '#/i18n/texts/fr/search-and-bookmarks'
import {viewerTexts} from '#/i18n/texts/fr/viewer'
import {webContentTexts} from '#/i18n/texts/fr/web-content'
import type {Translated} from '#/i18n/texts/translated'
import type {Translations} from '#/i18n/translations'

/**
 * Spreading is shallow: if two groups shared a top-level key, the later one would replace the
 * earlier whole. The settings groups are nested for this reason among others: noticesTexts has
 * noInternet as a string, helpSettingsTexts has it as an object with a title, and both survive as
 * noInternet and settings.noInternet.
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
 * The merge comes last, so ownTexts meets the finished tree, settings branch included.
 */
export const french: Translations = mergeObjects(translated, ownTexts)
