/*
 * Describes the developer screen to the settings and marks it as meant for developers, with a row
 * that depends on `isDeveloper`.
 */
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const developerPane: SettingsPane = {
  route: EAppRouteName.DEV_SETTINGS,
  title: () => t('settings.developer.title'),
  load: () => import('./DevSettings'),
  isForDevelopers: true,
  rows: () => [{place: [5, 1], label: t('settings.developer.title'), isShown: ({isDeveloper}) => isDeveloper}],
}
