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

type Done = (hasNews?: boolean) => void

/**
 * Handles a push message when it is received. Presses on notifications are handled elsewhere. Calls `done` at the end, even after
 * an error. The argument of `done` is true if there is new content.
 */
export async function handleNotification(message: PushMessage, done: Done = () => undefined) {
  NotificationsLogger.info({
    action: 'NOTIFICATION_RECEIVED',
    message: 'NotificationService.handleNotification called',
    debugInfo: {keys: Object.keys(message), hasRequest: 'request' in message},
  })
  try {
    await handle(message, done)
  } catch (error) {
    reportFailure('Failed to handle a push message', error)
    done()
  }
}

/** Handlers for silent messages with a certain `type`. Silent messages without such a type trigger an automatic download. */
const namedKinds = new Map<unknown, (done: Done) => Promise<void>>([['REMOTE_CONFIG_FORCE_UPDATE', handleRemoteConfigForcePush]])

async function handle(message: PushMessage, done: Done) {
  const guid = createUuid()
  const refuse = () => {
    AutomaticDownloadService.logAutomaticDownloadStatus('S0102', guid)
    done()
  }
  if (CleverPushService.isCleverPushNotification(message)) {
    await CleverPushService.handleCleverPushNotification(message)
    return refuse()
  }
  const type = message.data?.type
  const act = namedKinds.get(type)
  const isAutomaticDownload = isAutomaticDownloadNotification(message)
  const action = 'HANDLE_NOTIFICATION'
  NotificationsLogger.info({action, message: 'Notification type checks', debugInfo: {named: act && type, isAutomaticDownload}})
  if (act) return act(done)
  if (isAutomaticDownload) return handleAutomaticDownload(guid, done)
  NotificationsLogger.info({action, message: 'Notification received but did not match any known type'})
  refuse()
}

/** Makes the next fetch of the remote configuration ignore the cache. */
async function handleRemoteConfigForcePush(done: Done) {
  NotificationsLogger.info({action: 'HANDLE_NOTIFICATION', message: 'Silent force push notification received!'})
  await Store.waitUntilStoreIsLoaded()
  await Store.dispatch(setRemoteConfigForceFetch(true))
  AnalyticsLogger.info({action: 'REMOTE_CONFIG_FORCE_UPDATE_RECEIVED'})
  done()
}

async function handleAutomaticDownload(guid: string, done: Done) {
  NotificationsLogger.info({action: 'HANDLE_NOTIFICATION', message: 'Automatic download notification received'})
  await Store.waitUntilStoreIsLoaded()
  if (config.brandproduct.multiTitleApp) await loadSelectedBrandproduct()
  AutomaticDownloadService.logAutomaticDownloadStatus('S0101', guid)
  await Store.dispatch(triggerAutomaticDownload({guid, resolve: done}))
}
