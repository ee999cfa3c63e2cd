import {Store} from '#/core/store/store'
import {findModulesOfSite} from '#/web-content/addresses/modules-of-site'
import type {MessageHandler} from '#/web-content/bridge/message-dispatcher'

import {
  didClearExternalWebContentLocalStorage,
  shouldClearExternalWebContentLocalStorage,
  type WithExternalWebContent,
} from './module-state'

const mustClearStorage = (moduleKey: string) =>
  shouldClearExternalWebContentLocalStorage(Store.getState<WithExternalWebContent>() ?? {}, moduleKey)

/**
 * Called when a page has cleared its local storage. All pages of a site share the same storage, so all modules (tabs) of that
 * site are marked as cleared. Otherwise, a module that is opened later would delete the data of the next user.
 */
export const handleClearedLocalStorage: MessageHandler = async (_message, moduleKey, url) => {
  const clearedModuleKeys = [moduleKey, ...(await findModulesOfSite(url))]
  for (const key of clearedModuleKeys.filter(mustClearStorage)) await Store.dispatch(didClearExternalWebContentLocalStorage(key))
}
