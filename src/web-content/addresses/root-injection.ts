import {config} from '#/core/config/config'
import {isEWCModule} from '#/core/navigation/modules'

/** Whether the module's pages have its home put beneath them in their history. */
export function isRootURLInjectionInModuleHistoryDisabled(moduleKey: string) {
  const key = moduleKey.toLowerCase()
  const module = config.modules.find(item => isEWCModule(item) && item.externalWebContentKey?.toLowerCase() === key)
  return module?.disableRootInjectionInHistory ?? false
}
