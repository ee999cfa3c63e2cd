import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

export const notificationPreferencePane: SettingsPane = {
  route: EAppRouteName.NOTIFICATION_PREFERENCE_SETTINGS,
  title: () => t('settings.notificationPreference.title'),
  load: () => import('./NotificationPreferenceSettings'),
  rows: () =>
    config.settings.notificationPreferencesEnabled
      ? [
          {
            place: [1, 2],
            label: t('settings.notificationPreference.title'),
            event: EAnalyticsEvent.CLICKED_NOTIFICATION_PREFERENCE_SETTINGS,
          },
        ]
      : [],
}
