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
 * A page has forgotten what it kept, and with it all pages of its site. Their modules needn't any more: one that is first
 * opened later would take from the next reader what he has in this one.
 */
export const handleClearedLocalStorage: MessageHandler = async (_message, moduleKey, address) => {
  const cleared = [moduleKey, ...(await findModulesOfSite(address))]
  for (const key of cleared.filter(isDue)) await Store.dispatch(didClearExternalWebContentLocalStorage(key))
}
