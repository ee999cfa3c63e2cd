import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const displayPane: SettingsPane = {
  route: EAppRouteName.DISPLAY_SETTINGS,
  title: () => t('settings.display.title'),
  load: () => import('./DisplaySettings'),
  rows: () => [{place: [1, 6], label: t('settings.display.title'), event: EAnalyticsEvent.CLICKED_DISPLAY_SETTINGS}],
}
