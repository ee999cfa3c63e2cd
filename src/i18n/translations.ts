/** One language's texts: records by area, screen and element; a text's key is the dot-joined path to it. */
export interface Translations {
  readonly [name: string]: string | Translations
}

/** Tables by language code. */
export type TranslationsByLanguage = Readonly<Record<string, Translations>>
