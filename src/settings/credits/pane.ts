/*
 * Describes the credits screen to the settings: its route, its title, the row that leads to it and
 * a component that is imported on demand.
 */
import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const creditsPane: SettingsPane = {
  route: EAppRouteName.CREDIT_SETTINGS,
  title: () => t('settings.credits.title'),
  load: () => import('./CreditSettings'),
  rows: () => [{place: [3, 5], label: t('settings.credits.title'), event: EAnalyticsEvent.CLICKED_CREDITS_SETTINGS}],
}
