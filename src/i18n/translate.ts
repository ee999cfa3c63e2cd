import {config} from '#/core/config/config'
import {ELanguage} from '#/core/config/languages'
import {createI18nService} from '#/i18n/i18n-service'
import {english} from '#/i18n/texts/en/english'
import {getPreferredLocales} from '#/platform/locales'
import {i18n} from '#title/texts'

/** The one translation service: complete on import, since some modules look texts up while they load. */
export const i18nService = createI18nService({
  defaultLanguage: config.defaultLanguage,
  preferredLocales: getPreferredLocales,
  tables: {[ELanguage.ENGLISH]: () => english},
  layer: i18n,
})

export const {t} = i18nService
