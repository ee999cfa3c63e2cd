import {config} from '#/core/config/config'
import {isEWCModule} from '#/core/navigation/modules'

/** Modules can opt out of having their home page inserted into the history beneath a page that was opened directly. */
export function isRootURLInjectionInModuleHistoryDisabled(moduleKey: string) {
  const key = moduleKey.toLowerCase()
  const module = config.modules.find(item => isEWCModule(item) && item.externalWebContentKey?.toLowerCase() === key)
  return module?.disableRootInjectionInHistory ?? false
}
