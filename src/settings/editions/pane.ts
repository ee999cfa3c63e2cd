import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const editionsPane: SettingsPane = {
  route: EAppRouteName.EDITION_SETTINGS,
  title: () => t('settings.editions.title'),
  load: () => import('./EditionsSettings'),
  rows: () => [{place: [1, 8], label: t('settings.editions.title'), event: EAnalyticsEvent.CLICKED_MANAGE_EDITIONS_SETTINGS}],
}
