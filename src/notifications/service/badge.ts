import {isIos} from '#/core/device/device-info'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {NotificationsLogger} from '#/core/logging/typed-loggers'
import {appState} from '#/platform/app-state'
import {pushMessaging} from '#/platform/push-messaging'
import {waitForNextActivation} from '#/platform/retry-when-active'

/** Removes the number on the app icon. Android does this by itself. */
export async function resetBadgeIos() {
  if (!isIos()) return
  try {
    // Together with the number, iOS deletes the app's notifications. If a silent push message has started the app in the background, the
    // user hasn't seen them yet.
    if (appState.getCurrent() === 'background') await waitForNextActivation()
    if ((await pushMessaging.getBadgeCount()) !== 0) await pushMessaging.setBadgeCount(0)
  } catch (error) {
    const message = 'Resetting badge count failed'
    NotificationsLogger.warn({action: 'RESET_BADGE', error: errorToLogEntry(error, {message})})
  }
}
