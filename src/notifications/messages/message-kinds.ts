import {isAndroid} from '#/core/device/device-facts'
import type {PushMessage} from '#/platform/push-messaging.types'

type Fields = Record<string, unknown>

const isPresent = (value: unknown) => value !== undefined && value !== null

/** What the publisher says with the message; iOS may wrap it once more. */
export function getNotificationData({data}: PushMessage): Fields | undefined {
  const launched = data?.UIApplicationLaunchOptionsRemoteNotificationKey
  return (isPresent(launched) ? (launched as Fields) : data) ?? undefined
}

function hasAlert(message: PushMessage) {
  const data = getNotificationData(message) ?? {}
  const places = [message, data].map(({aps}) => (aps as Fields | undefined)?.alert)
  return [...places, data.alert, data.Alert].some(Boolean)
}

/** The reader sees it. */
export const isPushNotification = (message: PushMessage) => isPresent(message.notification) || hasAlert(message)

/** A silent message that asks for today's edition; each system marks silence in its own way. */
export function isAutomaticDownloadNotification(message: PushMessage) {
  if (isAndroid()) {
    return 'Content-Available' in message ? Boolean(message['Content-Available']) : !isPushNotification(message)
  }
  if (hasAlert(message)) return false
  const {body, title} = message.notification ?? {}
  return Boolean(message.contentAvailable) || (!body && !title)
}
