import {AnalyticsBaseManager} from '#/analytics/hub'
import {getLastHandledPushNotification, storeLastHandledPushNotification} from '#/core/device-keys/push-messages'
import {FileLog} from '#/core/file-log/file-log'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {NotificationsLogger} from '#/core/logging/typed-loggers'
import {EAppOpenedBy, EAppOpenedByDetails} from '#/core/navigation/app-opened-by'
import {handleNotificationClick} from '#/notifications/messages/follow-notification'
import {pushMessaging} from '#/platform/push-messaging'
import type {PushMessage} from '#/platform/push-messaging.types'
import type {Unsubscribe} from '#/platform/subscription'

let unsubscribe: Unsubscribe | undefined
/**
 * Ids of the messages whose notifications were pressed since the app was started. The last id is also persisted, but reading it
 * takes too long to detect a press that the operating system reports twice in quick succession.
 */
const handledIds = new Set<string>()

const log = (message: string) => NotificationsLogger.info({action: 'HANDLE_NOTIFICATION', message})

/** Handles presses on notifications. Can be called repeatedly, because only the first call adds a listener. */
export function subscribeToNotificationTaps() {
  if (unsubscribe) return
  unsubscribe = pushMessaging.onNotificationOpenedApp(message => {
    NotificationsLogger.info({action: 'USER_INTERACTION', message: 'App opened by user interaction with notification'})
    AnalyticsBaseManager.setAppOpenedBy(EAppOpenedBy.PUSH_NOTIFICATION_CLICK)
    FileLog.log('[NotificationService] onNotificationOpenedApp called')
    void handleRemoteMessage(message, EAppOpenedByDetails.RETURN_FROM_BACKGROUND)
  })
  // The system may close the screen and keep the process. The listener misses the press that then opens a new screen.
  void handleLaunchMessage()
}

export function cleanup() {
  if (!unsubscribe) return
  NotificationsLogger.info({action: 'CLEANUP', message: 'Cleaning up notification listeners'})
  unsubscribe()
  unsubscribe = undefined
}

async function handleLaunchMessage() {
  try {
    const message = await pushMessaging.getInitialNotification()
    FileLog.log('[NotificationService] getInitialNotification called')
    await handleRemoteMessage(message, EAppOpenedByDetails.FRESH_APP_OPEN)
  } catch (error) {
    const message = 'getInitialNotification failed'
    NotificationsLogger.error({action: 'NOTIFICATION_RECEIVED', error: errorToLogEntry(error, {message})})
  }
}

async function handleRemoteMessage(message: PushMessage | null, appOpenedByDetails: EAppOpenedByDetails) {
  if (!message?.data) return log('[NotificationService] handleRemoteMessage: No remote message or data, returning early')
  const {messageId, data} = message
  if (messageId) {
    if (handledIds.has(messageId)) return log('Notification was already handled')
    handledIds.add(messageId)
    // The stored id is from a previous start of the app.
    if ((await getLastHandledPushNotification()) === messageId) return log('Notification was already handled')
  }
  handleNotificationClick({...data, appOpenedByDetails})
  if (messageId) void storeLastHandledPushNotification(messageId)
}
