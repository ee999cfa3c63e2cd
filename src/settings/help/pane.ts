import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const helpPane: SettingsPane = {
  route: EAppRouteName.HELP_SETTINGS,
  title: () => t('settings.help.title'),
  load: () => import('./HelpSettings'),
  rows: () => [{place: [2, 1], label: t('settings.help.title'), event: EAnalyticsEvent.CLICKED_HELP_SETTINGS}],
}
