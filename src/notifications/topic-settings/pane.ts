import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import type {SettingsPane} from '#/settings/panes'

const openProvidersDialog = async () =>
  (await import('#/notifications/other-services/second-push-provider')).CleverPushService.showTopicsDialog()

export const topicsPane: SettingsPane = {
  route: EAppRouteName.NOTIFICATION_SETTINGS,
  title: () => t('settings.pushNotification.nav.title'),
  load: () => import('./PushNotificationSettingsScreen'),
  rows() {
    const hasTopics = config.topicBasedPushNotification.isEnabled
    if (!hasTopics && !config.cleverPush?.enabled) return []
    return [
      {
        place: [1, 5],
        label: t('settings.pushNotification.title'),
        event: EAnalyticsEvent.CLICKED_NOTIFICATIONS_SETTINGS,
        onPress: hasTopics ? undefined : () => void openProvidersDialog(),
      },
    ]
  },
}
