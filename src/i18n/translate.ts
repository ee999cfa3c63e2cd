import {config} from '#/core/config/config'
import {createI18nService} from '#/i18n/i18n-service'
import {getLanguage} from '#/i18n/languages/languages'
import {getPreferredLocales} from '#/platform/locales'
import {i18n} from '#title/texts'

/** The app's only translation service. It is created on import, because some modules call `t()` while they load. */
const i18nService = createI18nService({
  defaultLanguage: config.defaultLanguage,
  preferredLocales: getPreferredLocales,
  getTable: language => getLanguage(language)?.texts,
  layer: i18n,
})

export const {t} = i18nService
