import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {NotificationsLogger} from '#/core/logging/typed-loggers'
import {
  selectDeviceSettingsPushNotificationsEnabled,
  selectSubscribedPushNotificationTopics,
  type WithPushNotification,
} from '#/core/settings/push-notification-state'
import {Store} from '#/core/store/store'
import {device} from '#/platform/device'

import {subscribeToNotificationTaps} from './notification-taps'
import {updatePushNotificationTokens} from './push-tokens'

/** Sets up push notifications. Called on launch, and each time the region or the state of the onboarding changes. */
export async function initNotifications() {
  if (device.isKindle) return
  try {
    subscribeToNotificationTaps()
    await updatePushNotificationTokens()
    const state = Store.getState<WithPushNotification>()
    if (state) reportTopics(state, selectSubscribedPushNotificationTopics(state))
  } catch (error) {
    // Despite its name, this action is also used for failures of the setup.
    NotificationsLogger.error({action: 'NOTIFICATION_RECEIVED', error: errorToLogEntry(error)})
  }
}

export const reportTopics = (state: WithPushNotification, subscribedTopics: string[]) =>
  reportEvent(EAnalyticsEvent.NOTIFICATION_TOPIC_TOTAL, {
    osPermissions: selectDeviceSettingsPushNotificationsEnabled(state) ? 'enabled' : 'disabled',
    subscribedTopics,
  })
