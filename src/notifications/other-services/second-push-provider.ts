import {config} from '#/core/config/config'
import {isAndroid} from '#/core/device/device-info'
import {FileLog} from '#/core/file-log/file-log'
import {EAppOpenedBy} from '#/core/navigation/app-opened-by'
import {filterDeeplinkUrl as followLink} from '#/core/navigation/deep-links'
import {waitTillNavInitialised} from '#/core/navigation/navigation-service'
import {setTimeoutPromise} from '#/core/wait'
import {getNotificationData, isPushNotification} from '#/notifications/messages/message-kinds'
import {permissions} from '#/platform/permissions'
import type {PushMessage} from '#/platform/push-messaging.types'
import {secondPushProvider} from '#/platform/second-push-provider'

/**
 * Maximum time that a push message waits until the push provider is initialised (ms). The operating system kills apps that take
 * too long to handle a message.
 */
const INIT_TIMEOUT_MILLIS = 20_000

let isInitialized = false
let subscriptionId: string | undefined
/** Topics that were selected before the push provider had registered the device. */
let pendingTopics: string[] | undefined
let completeInitialization: () => void
const initialization = new Promise<void>(resolve => (completeInitialization = resolve))

const getCleverPushPayload = (message: PushMessage) => {
  const data = getNotificationData(message)
  return data?.notification && data.subscription ? data : undefined
}

const isCleverPushEnabled = () => !!config.cleverPush?.enabled && !!config.cleverPush.clientId

function subscribe() {
  secondPushProvider.subscribe()
  FileLog.log('CleverPush subscribed')
}

function unsubscribe() {
  secondPushProvider.unsubscribe()
  subscriptionId = undefined
  FileLog.log('CleverPush unsubscribed')
}

const setSubscribed = (shouldSubscribe: boolean) => (shouldSubscribe ? subscribe() : unsubscribe())

async function onNotificationOpen({notification}: {notification: unknown}) {
  const {url} = (notification ?? {}) as {url?: string}
  if (!url) return
  FileLog.log(`CleverPush notification link opened: ${url}`)
  await waitTillNavInitialised()
  followLink({url, sendAnalyticsEvent: false, appOpenedBy: EAppOpenedBy.PUSH_NOTIFICATION_CLICK})
}

/** Called when CleverPush, the push provider that is used in addition to Firebase, has registered the device. */
function onSubscribed({id}: {id: string}) {
  subscriptionId = id
  FileLog.log(`CleverPush subscription completed with ID: ${id}`)
  if (!pendingTopics) return
  secondPushProvider.setSubscriptionTopics(pendingTopics)
  FileLog.log(`CleverPush pending topics applied after subscription: ${pendingTopics.join(', ')}`)
  pendingTopics = undefined
}

/** A second push service besides FCM, which only some newspapers use. If it isn't configured, the methods do nothing. */
export const CleverPushService = {
  getSubscriptionId: () => subscriptionId,

  isCleverPushNotification: (message: PushMessage) => isCleverPushEnabled() && !!getCleverPushPayload(message),

  init() {
    const {clientId} = config.cleverPush ?? {}
    if (!isCleverPushEnabled() || !clientId || isInitialized) return
    FileLog.log(`CleverPushService initializing with clientId: ${clientId}`)
    secondPushProvider.init(clientId, {autoRegister: false})
    secondPushProvider.enableDevelopmentMode()
    secondPushProvider.addEventListener('opened', event => void onNotificationOpen(event))
    secondPushProvider.addEventListener('subscribed', onSubscribed)
    isInitialized = true
    permissions.checkNotifications().then(
      ({status}) => status === 'granted' && subscribe(),
      error => FileLog.error('Error checking notification permission for CleverPush', undefined, error),
    )
    completeInitialization()
  },

  async handleCleverPushNotification(message: PushMessage) {
    // In these cases, the provider's event "opened" reports the press on the notification.
    const isPressReported = (isAndroid() && isInitialized) || (isPushNotification(message) && message.foreground)
    if (isPressReported) {
      return FileLog.log('CleverPush already initialized, skipping handleCleverPushNotification')
    }
    FileLog.log('CleverPush not initialized yet, proceeding with handleCleverPushNotification')
    await Promise.race([initialization, setTimeoutPromise(INIT_TIMEOUT_MILLIS)])
    if (!isInitialized) return FileLog.warning('CleverPush not initialized in time, skipping handleCleverPushNotification')
    try {
      const {notification} = getCleverPushPayload(message) ?? {}
      // Not awaited, because the link only opens after the navigator is mounted. The operating system doesn't wait that long for
      // the push message to be handled.
      void onNotificationOpen({notification: typeof notification === 'string' ? JSON.parse(notification) : notification})
    } catch (error) {
      FileLog.error('Error handling CleverPush notification', undefined, error)
    }
  },

  showTopicsDialog() {
    if (!isCleverPushEnabled()) return
    secondPushProvider.showTopicsDialog()
    FileLog.log('CleverPush topics dialog shown')
  },

  /**
   * Returns whether the provider has accepted the topics. If the device isn't registered with the provider yet, they are sent
   * again after the registration.
   */
  async subscribeToTopics(desired: string[]) {
    if (!isCleverPushEnabled()) return true
    try {
      secondPushProvider.setSubscriptionTopics(desired)
    } catch (error) {
      FileLog.error('Error subscribing to CleverPush topics', undefined, error)
      return false
    }
    const isSubscribed = isInitialized && !!subscriptionId
    pendingTopics = isSubscribed ? undefined : desired
    if (!isSubscribed) {
      const details = {desired, isInitialized, hasSubscription: !!subscriptionId}
      FileLog.warning('CleverPush not subscribed yet; topics will be reconciled later', details)
    }
    return isSubscribed
  },

  /** Registers or unregisters the device with the provider. `shouldSubscribe` is the user's permission for notifications. */
  setSubscriptionStatus(shouldSubscribe: boolean) {
    if (!isCleverPushEnabled()) return
    secondPushProvider.isSubscribed((error, isSubscribed) => {
      if (!error && isSubscribed === shouldSubscribe) {
        return FileLog.log(`CleverPush already ${shouldSubscribe ? 'subscribed' : 'unsubscribed'}`)
      }
      try {
        setSubscribed(shouldSubscribe)
      } catch (failure) {
        FileLog.error('CleverPush setSubscriptionStatus failed', undefined, failure)
      }
      if (error) FileLog.error('Error getting CleverPush subscription status', undefined, error)
    })
  },
}
