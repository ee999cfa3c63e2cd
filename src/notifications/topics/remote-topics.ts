import {RemoteConfigService} from '#/core/remote-config/remote-config-service'

/** Returns the notification topics of all categories in the remote configuration. */
export const getPushNotificationTopics = async () => (await RemoteConfigService.getTopics()).flatMap(({topics}) => topics)

export const getAllPushNotificationTopics = async () => (await getPushNotificationTopics()).map(({topicName}) => topicName)

export const getDefaultEnabledNotificationTopics = async () =>
  (await getPushNotificationTopics()).filter(({defaultEnabled}) => defaultEnabled === true).map(({topicName}) => topicName)
