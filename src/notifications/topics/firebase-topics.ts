import {config} from '#/core/config/config'
import {FileLog} from '#/core/file-log/file-log'
import {pushMessaging} from '#/platform/push-messaging'

type ChangeTopic = (topic: string) => Promise<void>

/** The returned function resolves to false if the change has failed or topics are disabled. */
const withErrorLog = (changeTopic: ChangeTopic, errorMessage: string) => async (topic: string) => {
  if (!config.topicBasedPushNotification.isEnabled) return false
  try {
    await changeTopic(topic)
    return true
  } catch (error) {
    FileLog.error(errorMessage + topic, undefined, error)
    return false
  }
}

export const subscribeToTopic = withErrorLog(topic => pushMessaging.subscribeToTopic(topic), 'Could not subscribe to topic ')
export const unsubscribeFromTopic = withErrorLog(
  topic => pushMessaging.unsubscribeFromTopic(topic),
  'Could not unsubscribe to topic ',
)
