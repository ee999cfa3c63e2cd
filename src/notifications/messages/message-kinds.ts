import {isAndroid} from '#/core/device/device-info'
import type {PushMessage} from '#/platform/push-messaging.types'

type Fields = Record<string, unknown>

const isPresent = (value: unknown) => value !== undefined && value !== null

/**
 * Returns the data that the publisher has added to the message. If the message launched the app, iOS wraps these data in another
 * object.
 */
export function getNotificationData({data}: PushMessage): Fields | undefined {
  const launchData = data?.UIApplicationLaunchOptionsRemoteNotificationKey
  return (isPresent(launchData) ? (launchData as Fields) : data) ?? undefined
}

function hasAlert(message: PushMessage) {
  const data = getNotificationData(message) ?? {}
  const alerts = [message, data].map(({aps}) => (aps as Fields | undefined)?.alert)
  return [...alerts, data.alert, data.Alert].some(Boolean)
}

/** Whether the system displays the message as a notification. */
const isDisplayedBySystem = (message: PushMessage) => isPresent(message.notification) || hasAlert(message)

export {isDisplayedBySystem as isPushNotification}

/** Whether the message is silent and triggers an automatic download. Android and iOS mark silent messages differently. */
export function isAutomaticDownloadNotification(message: PushMessage) {
  if (isAndroid()) {
    return 'Content-Available' in message ? Boolean(message['Content-Available']) : !isDisplayedBySystem(message)
  }
  if (hasAlert(message)) return false
  const {body, title} = message.notification ?? {}
  const isMarkedAsSilent = Boolean(message.contentAvailable)
  const hasText = Boolean(body || title)
  return isMarkedAsSilent || !hasText
}
