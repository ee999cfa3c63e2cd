import {developerSettingsTexts as english} from '#/i18n/texts/en/developer-settings'
import type {Translated} from '#/i18n/texts/translated'

/** The developer settings are in English, except for their title. */
export const developerSettingsTexts: Translated<typeof english> = {
  developer: {...english.developer, title: 'Réglages développeur'},
}
