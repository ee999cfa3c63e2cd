import {config} from '#/core/config/config'

/** Used until the publisher's values have been fetched. */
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

/** The defaults in the format of the remote configuration service: lists and objects as JSON, strings as they are. */
export const getDefaultRemoteTexts = (): Record<string, string> =>
  Object.fromEntries(
    Object.entries(defaultRemoteConfig).map(([key, value]) => [key, typeof value === 'string' ? value : JSON.stringify(value)]),
  )
