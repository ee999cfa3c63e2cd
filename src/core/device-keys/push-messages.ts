import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

import {logFailedWrite} from './log-failed-write'

const REQUESTED_KEY = `${ASYNC_STORAGE_PREFIX}_push_notifications_requested`
const LAST_HANDLED_KEY = `${ASYNC_STORAGE_PREFIX}_push_notification_id`

/** Whether the app has already requested the permission for notifications. */
export const getPushNotificationsRequested = async () => (await keyValueStore.getItem(REQUESTED_KEY)) === 'true'

export const setPushNotificationsRequested = (requested: boolean) =>
  logFailedWrite(keyValueStore.setItem(REQUESTED_KEY, String(requested)))

/** Id of the last push message that was handled, or an empty string. */
export const getLastHandledPushNotification = async () => (await keyValueStore.getItem(LAST_HANDLED_KEY).catch(() => null)) ?? ''

export const storeLastHandledPushNotification = (messageId: string) =>
  logFailedWrite(keyValueStore.setItem(LAST_HANDLED_KEY, messageId))
