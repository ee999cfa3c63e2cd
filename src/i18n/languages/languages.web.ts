import {config} from '#/core/config/config'
import type {ELanguage} from '#/core/config/languages'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'
import {english} from '#/i18n/languages/english'
import type {Language} from '#/i18n/languages/language'
import {chooseLocale, getLocaleChain} from '#/i18n/locale'
import {getPreferredLocales} from '#/platform/locales'

const languages = new Map<string, Language>([['en', english]])

const languageLoaders: Readonly<Record<Exclude<`${ELanguage}`, 'en'>, () => Promise<Language>>> = {
  de: async () => (await import('#/i18n/languages/german')).german,
  fr: async () => (await import('#/i18n/languages/french')).french,
  nl: async () => (await import('#/i18n/languages/dutch')).dutch,
  it: async () => (await import('#/i18n/languages/italian')).italian,
}

const hasLoader = (code: string): code is keyof typeof languageLoaders => Object.hasOwn(languageLoaders, code)

export const getLanguage = (code: string) => languages.get(code)

/** Loads the user's language, then calls `start`. If the language can't be loaded, the app uses English. */
export function withLanguage(start: () => void) {
  const code = getLocaleChain(chooseLocale(config.defaultLanguage, getPreferredLocales)).find(hasLoader)
  document.documentElement.lang = code ?? 'en'
  if (!code) return start()
  void languageLoaders[code]()
    .then(language => languages.set(code, language))
    .catch(error => {
      AppLogger.error({
        action: 'UNEXPECTED_ERROR',
        error: errorToLogEntry(error, {message: `Failed to load the texts for the language "${code}"`}),
      })
      // If a language is configured, the app doesn't look for texts in other languages, so the English texts are stored in its
      // place. Otherwise, the app uses English by itself if the user's language is missing.
      if (config.defaultLanguage) languages.set(code, english)
    })
    .then(start)
}
