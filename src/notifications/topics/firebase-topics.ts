import {config} from '#/core/config/config'
import {FileLog} from '#/core/file-log/file-log'
import {pushMessaging} from '#/platform/push-messaging'

type Change = (topic: string) => Promise<void>

const succeeds = (change: Change, failure: string) => async (topic: string) => {
  if (!config.topicBasedPushNotification.isEnabled) return false
  try {
    await change(topic)
    return true
  } catch (error) {
    FileLog.error(failure + topic, undefined, error)
    return false
  }
}

export const subscribeToTopic = succeeds(topic => pushMessaging.subscribeToTopic(topic), 'Could not subscribe to topic ')
export const unsubscribeFromTopic = succeeds(
  topic => pushMessaging.unsubscribeFromTopic(topic),
  'Could not unsubscribe to topic ',
)
