import {mergeObjects} from '#/core/store/merge-objects'
import {accountSettingsTexts} from '#/i18n/texts/de/account-settings'
import {archiveTexts} from '#/i18n/texts/de/archive'
import {audioAndModalsTexts} from '#/i18n/texts/de/audio-and-modals'
import {captionsTexts} from '#/i18n/texts/de/captions'
import {developerSettingsTexts} from '#/i18n/texts/de/developer-settings'
import {errorsTexts} from '#/i18n/texts/de/errors'
import {helpSettingsTexts} from '#/i18n/texts/de/help-settings'
import {kioskTexts} from '#/i18n/texts/de/kiosk'
import {loginTexts} from '#/i18n/texts/de/login'
import {noticesTexts} from '#/i18n/texts/de/notices'
import {onboardingTexts} from '#/i18n/texts/de/onboarding'
import {ownTexts} from '#/i18n/texts/de/own'
import {permissionSettingsTexts} from '#/i18n/texts/de/permission-settings'
import {readingSettingsTexts} from '#/i18n/texts/de/reading-settings'
import {searchAndBookmarksTexts} from '#/i18n/texts/de/search-and-bookmarks'
import {viewerTexts} from '#/i18n/texts/de/viewer'
import {webContentTexts} from '#/i18n/texts/de/web-content'
import type {english} from '#/i18n/texts/en/english'
import type {Translated} from '#/i18n/texts/translated'
import type {Translations} from '#/i18n/translations'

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

export const german: Translations = mergeObjects(translated, ownTexts)
