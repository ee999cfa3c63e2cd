import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const aboutPane: SettingsPane = {
  route: EAppRouteName.ABOUT_SETTINGS,
  title: () => t('settings.about.title'),
  load: () => import('./AboutSettings'),
  rows: () => [{place: [4, 1], label: t('settings.about.title'), event: EAnalyticsEvent.CLICKED_ABOUT_SETTINGS}],
}
