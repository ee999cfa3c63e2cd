import type {Locale} from 'date-fns'

import type {Translations} from '#/i18n/translations'

export interface Language {
  texts: Translations
  /** Names of days and months. */
  dates: Locale
}
