import {config} from '#/core/config/config'
import {isEWCModule} from '#/core/navigation/modules'

/**
 * Whether a module (a tab with a website) disables the insertion of its home page into the history. By default, if a link opens a
 * page of the module, the home page is inserted before that page, so that the user can go back to it.
 */
export function isRootURLInjectionInModuleHistoryDisabled(moduleKey: string) {
  const lowerCaseKey = moduleKey.toLowerCase()
  const module = config.modules.find(item => isEWCModule(item) && item.externalWebContentKey?.toLowerCase() === lowerCaseKey)
  return module?.disableRootInjectionInHistory ?? false
}
