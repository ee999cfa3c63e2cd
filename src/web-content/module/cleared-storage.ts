import {Store} from '#/core/store/store'
import {findModulesOfSite} from '#/web-content/addresses/modules-of-site'
import type {MessageHandler} from '#/web-content/bridge/message-dispatcher'

import {
  didClearExternalWebContentLocalStorage,
  shouldClearExternalWebContentLocalStorage,
  type WithExternalWebContent,
} from './module-state'

const isDue = (moduleKey: string) =>
  shouldClearExternalWebContentLocalStorage(Store.getState<WithExternalWebContent>() ?? {}, moduleKey)

/**
 * All pages of a site share the same local storage, so clearing it once is enough for all modules of that site. Otherwise, a
 * module that is opened later would delete what the next user has already stored.
 */
export const handleClearedLocalStorage: MessageHandler = async (_message, moduleKey, address) => {
  const cleared = [moduleKey, ...(await findModulesOfSite(address))]
  for (const key of cleared.filter(isDue)) await Store.dispatch(didClearExternalWebContentLocalStorage(key))
}
