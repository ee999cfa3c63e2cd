import {config} from '#/core/config/config'
import {isEWCModule} from '#/core/navigation/modules'

/**
 * If a link opens a page of a module, the module's home page is inserted into the history below it, so that the user can go back
 * to it. Modules can disable this.
 */
export function isRootURLInjectionInModuleHistoryDisabled(moduleKey: string) {
  const key = moduleKey.toLowerCase()
  const module = config.modules.find(item => isEWCModule(item) && item.externalWebContentKey?.toLowerCase() === key)
  return module?.disableRootInjectionInHistory ?? false
}
