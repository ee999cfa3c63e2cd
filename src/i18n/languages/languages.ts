import type {ELanguage} from '#/core/config/languages'
import {dutch} from '#/i18n/languages/dutch'
import {english} from '#/i18n/languages/english'
import {french} from '#/i18n/languages/french'
import {german} from '#/i18n/languages/german'
import {italian} from '#/i18n/languages/italian'
import type {Language} from '#/i18n/languages/language'

/** Android and iOS bundle all languages, but load the modules of a language only when it is first used. */
const languages: Record<ELanguage, () => Language> = {
  en: () => english,
  de: () => german,
  fr: () => french,
  nl: () => dutch,
  it: () => italian,
}

export const getLanguage = (code: string): Language | undefined =>
  Object.hasOwn(languages, code) ? languages[code as ELanguage]() : undefined

export const withLanguage = (start: () => void) => start()
