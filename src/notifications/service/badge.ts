import {isIos} from '#/core/device/device-info'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {NotificationsLogger} from '#/core/logging/typed-loggers'
import {pushMessaging} from '#/platform/push-messaging'

/** Removes the number on the app icon. Android does this by itself. */
export async function resetBadgeIos() {
  if (!isIos()) return
  try {
    if ((await pushMessaging.getBadgeCount()) !== 0) await pushMessaging.setBadgeCount(0)
  } catch (error) {
    const message = 'Resetting badge count failed'
    NotificationsLogger.warn({action: 'RESET_BADGE', error: errorToLogEntry(error, {message})})
  }
}
