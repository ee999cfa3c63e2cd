import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const accountPane: SettingsPane = {
  route: EAppRouteName.ACCOUNT_SETTINGS,
  title: () => t('settings.account.title'),
  load: () => import('./AccountSettings'),
  rows: () =>
    config.authenticationLess
      ? []
      : [{place: [1, 1], label: t('settings.account.title'), event: EAnalyticsEvent.CLICKED_MANAGE_ACCOUNT_SETTINGS}],
}
