import {RemoteConfigService} from '#/core/remote-config/remote-config-service'

/** The publisher's topics as they are now, category after category. Waits for the remote configuration. */
export const getPushNotificationTopics = async () => (await RemoteConfigService.getTopics()).flatMap(({topics}) => topics)

export const getAllPushNotificationTopics = async () => (await getPushNotificationTopics()).map(({topicName}) => topicName)

export const getDefaultEnabledNotificationTopics = async () =>
  (await getPushNotificationTopics()).filter(({defaultEnabled}) => defaultEnabled === true).map(({topicName}) => topicName)
