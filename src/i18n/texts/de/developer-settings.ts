import {developerSettingsTexts as english} from '#/i18n/texts/en/developer-settings'
import type {Translated} from '#/i18n/texts/translated'

/** The developer settings are in English, except for the German texts below. */
export const developerSettingsTexts: Translated<typeof english> = {
  developer: {
    title: 'Entwicklereinstellungen',
    content: {
      ...english.developer.content,
      settingsSection: 'Einstellungen',
      opening: 'Anzahl der Seiten, die vor dem öffnen heruntergeladen werden:',
      preloading: 'Anzahl der schon geladenen Seiten:',
      concurrent: 'Anzahl der gleichzeitigen Aufgaben:',
      useClient: 'Verwende Nutzereinstellungen',
    },
  },
}
