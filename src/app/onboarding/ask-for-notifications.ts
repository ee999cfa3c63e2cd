import {reportFailure} from '#/core/failures/report-failure'
import {setDeviceSettingsPushNotificationSubscriptionsEnabled} from '#/core/settings/push-notification-state'
import {Store} from '#/core/store/store'
import {CleverPushService} from '#/notifications/other-services/second-push-provider'
import {getNotificationsPermissionStatus} from '#/notifications/service/permission'
import {initNotifications} from '#/notifications/service/set-up'

/** Nobody stays in the onboarding because the system gave no answer. */
const getPermission = () =>
  getNotificationsPermissionStatus().catch(error => reportFailure('The permission stays unknown', error))

/** Shows the system's question where it still may be asked. */
export async function askForNotifications() {
  await getPermission()
  void initNotifications()
}

/** After the reader has chosen topics, also where he skips them. */
export async function settleNotifications() {
  const enabled = (await getPermission()) === 'granted'
  await Store.dispatch(setDeviceSettingsPushNotificationSubscriptionsEnabled({enabled, isOnboarding: true}))
  CleverPushService.setSubscriptionStatus(enabled)
  await initNotifications()
}
