import {config} from '#/core/config/config'
import {FileLog} from '#/core/file-log/file-log'
import {selectIsDeveloper, type WithDeveloperFlag} from '#/core/settings/developer-user'
import {Store} from '#/core/store/store'

import {isUrlBlacklisted, isUrlWhitelisted, validateUrl} from './address-check'
import {getSelectedEnvironmentUrl} from './module-environments'

export const ExternalWebContentUrlService = {
  validateUrl,
  isUrlWhitelisted,
  isUrlBlacklisted,

  getHomeUrl(environmentKey: string, moduleKey?: string) {
    const state = Store.getState<WithDeveloperFlag>()
    return getSelectedEnvironmentUrl(environmentKey, !!state && selectIsDeveloper(state), moduleKey)
  },

  /** The newspaper's configuration can modify a URL before the app opens it. */
  async getModifiedUrl(url: string) {
    try {
      return url ? await (config.externalWebContent.initialUrlModifier?.(url) ?? url) : url
    } catch (error) {
      FileLog.error('Could not modify external web content url', undefined, error)
      return url
    }
  },
}
