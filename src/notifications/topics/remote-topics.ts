import {RemoteConfigService} from '#/core/remote-config/remote-config-service'

/** Returns all topics from the remote configuration, sorted by category. */
export const getPushNotificationTopics = async () => (await RemoteConfigService.getTopics()).flatMap(({topics}) => topics)

export const getAllPushNotificationTopics = async () => (await getPushNotificationTopics()).map(({topicName}) => topicName)

export const getDefaultEnabledNotificationTopics = async () =>
  (await getPushNotificationTopics()).filter(({defaultEnabled}) => defaultEnabled === true).map(({topicName}) => topicName)
