import {loadSelectedBrandproduct} from '#/backend/chosen-brand-product'
import {config} from '#/core/config/config'
import {reportFailure} from '#/core/failures/report-failure'
import {AnalyticsLogger, NotificationsLogger} from '#/core/logging/typed-loggers'
import {setRemoteConfigForceFetch} from '#/core/remote-config/remote-config-state'
import {Store} from '#/core/store/store'
import {triggerAutomaticDownload} from '#/downloads/actions'
import {AutomaticDownloadService} from '#/notifications/automatic-download/automatic-download-service'
import {CleverPushService} from '#/notifications/other-services/second-push-provider'
import type {PushMessage} from '#/platform/push-messaging.types'
import {createUuid} from '#/platform/uuid'

import {isAutomaticDownloadNotification} from './message-kinds'

type OnDone = (hasNews?: boolean) => void

/**
 * Handles a push message when it is received. Presses on notifications are handled elsewhere. Calls `onDone` at the end, even
 * after an error. The argument of `onDone` is true if there is new content.
 */
export async function handleNotification(message: PushMessage, onDone: OnDone = () => undefined) {
  NotificationsLogger.info({
    action: 'NOTIFICATION_RECEIVED',
    message: 'NotificationService.handleNotification called',
    debugInfo: {keys: Object.keys(message), hasRequest: 'request' in message},
  })
  try {
    await handleMessage(message, onDone)
  } catch (error) {
    reportFailure('Failed to handle a push message', error)
    onDone()
  }
}

/** Handlers for silent messages with a certain `type`. Silent messages without such a type trigger an automatic download. */
const handlersByType = new Map<unknown, (onDone: OnDone) => Promise<void>>([
  ['REMOTE_CONFIG_FORCE_UPDATE', handleRemoteConfigForcePush],
])

async function handleMessage(message: PushMessage, onDone: OnDone) {
  const guid = createUuid()
  const finishWithoutDownload = () => {
    // S0102: the message doesn't request an automatic download.
    AutomaticDownloadService.logAutomaticDownloadStatus('S0102', guid)
    onDone()
  }
  if (CleverPushService.isCleverPushNotification(message)) {
    await CleverPushService.handleCleverPushNotification(message)
    return finishWithoutDownload()
  }
  const type = message.data?.type
  const handleType = handlersByType.get(type)
  const isAutomaticDownload = isAutomaticDownloadNotification(message)
  const action = 'HANDLE_NOTIFICATION'
  NotificationsLogger.info({
    action,
    message: 'Notification type checks',
    debugInfo: {named: handleType ? type : undefined, isAutomaticDownload},
  })
  if (handleType) return handleType(onDone)
  if (isAutomaticDownload) return handleAutomaticDownload(guid, onDone)
  NotificationsLogger.info({action, message: 'Notification received but did not match any known type'})
  finishWithoutDownload()
}

/** Makes the next fetch of the remote configuration ignore the cache. */
async function handleRemoteConfigForcePush(onDone: OnDone) {
  NotificationsLogger.info({action: 'HANDLE_NOTIFICATION', message: 'Silent force push notification received!'})
  await Store.waitUntilStoreIsLoaded()
  await Store.dispatch(setRemoteConfigForceFetch(true))
  // The system may end the process as soon as the message has been handled.
  await Store.flushPersistor()
  AnalyticsLogger.info({action: 'REMOTE_CONFIG_FORCE_UPDATE_RECEIVED'})
  onDone()
}

async function handleAutomaticDownload(guid: string, onDone: OnDone) {
  NotificationsLogger.info({action: 'HANDLE_NOTIFICATION', message: 'Automatic download notification received'})
  await Store.waitUntilStoreIsLoaded()
  if (config.brandproduct.multiTitleApp) await loadSelectedBrandproduct()
  AutomaticDownloadService.logAutomaticDownloadStatus('S0101', guid)
  await Store.dispatch(triggerAutomaticDownload({guid, resolve: onDone}))
}
