/** The texts of a language, nested by area, screen and element. The key of a text is its path, joined with dots. */
export interface Translations {
  readonly [name: string]: string | Translations
}

export type TranslationsByLanguage = Readonly<Record<string, Translations>>
