import type {PayloadActionCreator} from '@reduxjs/toolkit'

import {isAndroid, isIos} from '#/core/device/device-info'
import {FileLog} from '#/core/file-log/file-log'
import {setAPNSToken, setFCMToken} from '#/core/settings/developer-settings'
import {selectAPNSToken, selectFCMToken, type WithDevSettings} from '#/core/settings/developer-settings-selectors'
import {
  selectSubscribedPushNotificationTopics,
  setPushNotificationTopicSubscriptions,
  setSubscribedAlwaysOnTopics,
  subscribeAlwaysOnTopics,
  type WithPushNotification,
} from '#/core/settings/push-notification-state'
import {Store} from '#/core/store/store'
import {EPushNotificationTokenType} from '#/notifications/messages/payload-enums'
import {LocalyticsService} from '#/notifications/other-services/marketing-sdk'
import {pushMessaging} from '#/platform/push-messaging'

import {shorten} from './shorten'

interface TokenKind {
  type: EPushNotificationTokenType
  read: () => Promise<string | null>
  warning: string
  selectStored: (state: WithDevSettings) => string
  store: PayloadActionCreator<string>
  isForMarketing: () => boolean
}

const tokenKinds: TokenKind[] = [
  {
    type: EPushNotificationTokenType.FCM,
    read: pushMessaging.getToken,
    warning: 'could not get FCM token',
    selectStored: selectFCMToken,
    store: setFCMToken,
    isForMarketing: isAndroid,
  },
  // Android has no APNS token, which `updateToken()` always reports as a change. The app then subscribes to the topics again,
  // which is harmless.
  {
    type: EPushNotificationTokenType.APNS,
    read: pushMessaging.getAPNSToken,
    warning: 'could not get iOS APNS token',
    selectStored: selectAPNSToken,
    store: setAPNSToken,
    isForMarketing: isIos,
  },
]

/** Stores the device's current token. Returns whether it differs from the stored one. */
async function updateToken({type, read, warning, selectStored, store, isForMarketing}: TokenKind) {
  const token = await read().catch(error => void FileLog.warning(warning, undefined, error))
  const state = Store.getState<WithDevSettings>()
  const previousToken = state ? selectStored(state) : ''
  const hasChanged = token !== previousToken
  FileLog.log(`Push token ${type}`, {value: shorten(token), previousValue: shorten(previousToken), hasChanged})
  if (token) {
    await Store.dispatch(store(token))
    // A new FCM token has no topics yet. On a new phone, the list restored from the backup contains those of the old one.
    if (hasChanged && type === EPushNotificationTokenType.FCM) await Store.dispatch(setSubscribedAlwaysOnTopics([]))
    if (isForMarketing()) LocalyticsService.sendDeviceTokenToLocalytics(token)
  }
  return hasChanged
}

/** Stores the current push tokens. If one of them has changed, subscribes to the topics again. */
export async function updatePushNotificationTokens() {
  try {
    const changes = []
    for (const tokenKind of tokenKinds) changes.push(await updateToken(tokenKind))
    if (changes.includes(true)) await resubscribeToPushNotificationTopics()
  } catch (error) {
    FileLog.warning('registering for remote notifications failed', undefined, error)
  }
}

async function resubscribeToPushNotificationTopics() {
  await Store.dispatch(subscribeAlwaysOnTopics())
  const state = Store.getState<WithPushNotification>()
  const topics = state ? selectSubscribedPushNotificationTopics(state) : []
  await Store.dispatch(setPushNotificationTopicSubscriptions({topics}))
}

export async function deleteFCMToken() {
  try {
    await pushMessaging.deleteToken()
  } catch (error) {
    FileLog.error('could not delete FCM token', undefined, error)
    return false
  }
  // Deleting the token also deletes all topic subscriptions. The list of subscribed "always on" topics must be cleared, because
  // the app skips the topics in this list when it subscribes again.
  await Store.dispatch(setSubscribedAlwaysOnTopics([]))
  return true
}
