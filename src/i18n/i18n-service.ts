import {layOver} from '#/core/store/lay-over'
import {chooseLocale, localeChain} from '#/i18n/locale'
import type {Translations, TranslationsByLanguage} from '#/i18n/translations'

export interface TranslateOptions {
  /** Chooses the form of a plural record, and fills {{count}}. */
  count?: number
  /** The text when neither the key nor one of `defaults` is found. */
  defaultValue?: string
  /** Further keys, tried in this order. */
  defaults?: readonly {scope: string}[]
  /** Any other member fills the placeholder of its name. */
  [placeholder: string]: unknown
}

export interface I18nSetup {
  /** The one language of the application; without it the device's languages decide. */
  defaultLanguage?: string
  preferredLocales: () => readonly {languageTag: string}[]
  /** The platform's table of a language; asked only for those that can be needed. */
  getTable: (language: string) => Translations | undefined
  /** The title's own texts, laid over the tables. */
  layer?: TranslationsByLanguage
}

export function createI18nService({defaultLanguage, preferredLocales, getTable, layer = {}}: I18nSetup) {
  const locale = chooseLocale(defaultLanguage, preferredLocales)
  const languages = defaultLanguage ? [defaultLanguage] : localeChain(locale)

  const translations: Record<string, Translations> = {}
  for (const language of languages) {
    const table = getTable(language)
    if (table) translations[language] = layOver(table, layer[language])
  }
  // A text that only the title has, and only in English, is better than its key.
  const chain = [...Object.values(translations), layer.en ?? {}]

  function find(key: string, count?: number): string | undefined {
    for (const table of chain) {
      const value = valueAt(table, key)
      if (value !== undefined) return typeof value === 'string' ? value : pluralForm(value, count)
    }
    return undefined
  }

  function t(key: string, options: TranslateOptions = {}): string {
    const {count, defaults = [], defaultValue} = options
    let text = find(key, count)
    for (const {scope} of defaults) text ??= find(scope, count)
    text ??= defaultValue ?? missingText(key)
    return fillPlaceholders(text, options)
  }

  return {locale, fallbacks: true, translations, t}
}

function valueAt(table: Translations, key: string): string | Translations | undefined {
  let value: string | Translations | undefined = table
  for (const name of key.split('.')) {
    if (typeof value !== 'object' || !Object.hasOwn(value, name)) return undefined
    value = value[name]
  }
  return value
}

function pluralForm(forms: Translations, count?: number): string | undefined {
  if (count === undefined) return undefined
  const text = forms[count === 0 ? 'zero' : count === 1 ? 'one' : 'other']
  return typeof text === 'string' ? text : undefined
}

function fillPlaceholders(text: string, values: TranslateOptions): string {
  if (!text.includes('{{')) return text
  return text.replace(/\{\{(\w+)\}\}/g, (_, name: string) => (Object.hasOwn(values, name) ? String(values[name] ?? '') : ''))
}

const missingText = (key: string) => `[${key}]`
