import {config} from '#/core/config/config'

/** What holds until the publisher says otherwise. */
export const defaultRemoteConfig = {
  VERSION: 'DEFAULT',
  topics: config.topicBasedPushNotification.topicCategories,
  externalLinks: config.externalLinks,
  externalWebContentModules: config.externalWebContent.defaultEnv,
  failover: config.failover,
  onDeviceWebapp: config.onDeviceWebapp?.defaultConfig ?? [],
  shortcuts: config.shortcuts ?? [],
  manageAccount: config.account.manageAccount?.direct ?? '',
}

/** As the service takes them: lists and records as JSON, texts as they are. */
export const defaultRemoteTexts = (): Record<string, string> =>
  Object.fromEntries(
    Object.entries(defaultRemoteConfig).map(([key, value]) => [key, typeof value === 'string' ? value : JSON.stringify(value)]),
  )
