import type {Translated} from '#/i18n/texts/translated'
import {developerSettingsTexts as english} from '#/i18n/texts/en/developer-settings'

/** Developers read English. */
export const developerSettingsTexts: Translated<typeof english> = {
  developer: {...english.developer, title: 'Réglages développeur'},
}
