import {reportFailure} from '#/core/failures/report-failure'
import {setDeviceSettingsPushNotificationSubscriptionsEnabled} from '#/core/settings/push-notification-state'
import {Store} from '#/core/store/store'
import {CleverPushService} from '#/notifications/other-services/second-push-provider'
import {getNotificationsPermissionStatus} from '#/notifications/service/permission'
import {initNotifications} from '#/notifications/service/set-up'

/**
 * Returns the permission for notifications, after requesting it if necessary. Errors are only logged, so that the user can always
 * continue the onboarding.
 */
export const requestNotificationPermission = () =>
  getNotificationsPermissionStatus().catch(error => reportFailure('Failed to request the notification permission', error))

/**
 * Requests the permission for notifications, unless the user has already answered the system's dialog. Then sets up push
 * notifications.
 */
export async function askForNotifications() {
  await requestNotificationPermission()
  void initNotifications()
}

/**
 * Called when the user leaves the onboarding page for notification topics, even if they skip it. Shows the system's permission
 * dialog if the user hasn't answered it yet, and applies the answer.
 */
export async function applyNotificationChoice() {
  const enabled = (await requestNotificationPermission()) === 'granted'
  await Store.dispatch(setDeviceSettingsPushNotificationSubscriptionsEnabled({enabled, isOnboarding: true}))
  CleverPushService.setSubscriptionStatus(enabled)
  void initNotifications()
}
