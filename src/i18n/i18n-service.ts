import {mergeObjects} from '#/core/store/merge-objects'
import {chooseLocale, getLocaleChain} from '#/i18n/locale'
import type {Translations, TranslationsByLanguage} from '#/i18n/translations'

export interface TranslateOptions {
  /** Selects the plural form, and replaces `{{count}}`. */
  count?: number
  /** Returned if neither the key nor any of `defaults` exists. */
  defaultValue?: string
  /** Alternative keys, tried in this order. */
  defaults?: readonly {scope: string}[]
  /** Values for the placeholders with these names. */
  [placeholder: string]: unknown
}

export interface I18nSetup {
  /** The language of the app. If not set, the app uses the languages of the device. */
  defaultLanguage?: string
  preferredLocales: () => readonly {languageTag: string}[]
  /** Returns the app's standard texts in a language. Called only for languages that may be needed. */
  getTable: (language: string) => Translations | undefined
  /** Texts of this newspaper, which override the standard texts. */
  layer?: TranslationsByLanguage
}

export function createI18nService(setup: I18nSetup) {
  const {defaultLanguage: fixedLanguage, preferredLocales, getTable, layer: newspaperTexts = {}} = setup
  const locale = chooseLocale(fixedLanguage, preferredLocales)
  const languages = fixedLanguage ? [fixedLanguage] : getLocaleChain(locale)

  const translations: Record<string, Translations> = {}
  for (const language of languages) {
    const table = getTable(language)
    if (table) translations[language] = mergeObjects(table, newspaperTexts[language])
  }
  // The newspaper's English texts are the last fallback, because some texts only exist in English. Without this fallback, their
  // keys would be displayed.
  const textTables = [...Object.values(translations), newspaperTexts.en ?? {}]

  function findText(key: string, count?: number): string | undefined {
    for (const table of textTables) {
      const value = getValue(table, key)
      if (value !== undefined) return typeof value === 'string' ? value : getPluralForm(value, count)
    }
    return undefined
  }

  function t(key: string, options: TranslateOptions = {}): string {
    const {count, defaults = [], defaultValue} = options
    let text = findText(key, count)
    for (const {scope: alternativeKey} of defaults) text ??= findText(alternativeKey, count)
    text ??= defaultValue ?? formatMissingKey(key)
    return fillPlaceholders(text, options)
  }

  // `fallbacks` is always true, because missing texts are taken from other languages.
  return {locale, fallbacks: true, translations, t}
}

function getValue(table: Translations, key: string): string | Translations | undefined {
  let value: string | Translations | undefined = table
  for (const name of key.split('.')) {
    if (typeof value !== 'object' || !Object.hasOwn(value, name)) return undefined
    value = value[name]
  }
  return value
}

function getPluralForm(forms: Translations, count?: number): string | undefined {
  if (count === undefined) return undefined
  const text = forms[getPluralCategory(count)]
  return typeof text === 'string' ? text : undefined
}

function getPluralCategory(count: number) {
  if (count === 0) return 'zero'
  return count === 1 ? 'one' : 'other'
}

function fillPlaceholders(text: string, values: TranslateOptions): string {
  if (!text.includes('{{')) return text
  return text.replace(/\{\{(\w+)\}\}/g, (_, name: string) => (Object.hasOwn(values, name) ? String(values[name] ?? '') : ''))
}

const formatMissingKey = (key: string) => `[${key}]`
