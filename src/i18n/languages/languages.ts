import type {ELanguage} from '#/core/config/languages'
import {dutch} from '#/i18n/languages/dutch'
import {english} from '#/i18n/languages/english'
import {french} from '#/i18n/languages/french'
import {german} from '#/i18n/languages/german'
import {italian} from '#/i18n/languages/italian'
import type {Language} from '#/i18n/languages/language'

/** A phone has them all at hand; the files of one are read when it is asked for. */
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
