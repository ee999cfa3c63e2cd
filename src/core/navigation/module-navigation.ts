import type {AppModuleConfig} from '#/core/config/groups/navigation'

import type {RouteParams} from './container'
import {isCardlistModule, isEWCModule, isOndeviceWebappModule} from './modules'
import {navigate} from './navigation-service'

/** What a module's screen needs to know which module it shows. */
export function getNavigationItemNavigateParams(item: AppModuleConfig, params: RouteParams = {}): RouteParams {
  if (isEWCModule(item) || isOndeviceWebappModule(item)) return {...params, moduleKey: item.externalWebContentKey}
  if (isCardlistModule(item)) return {...params, name: item.cardlists?.screenTitle}
  return params
}

export const navigateToNavigationItem = (item: AppModuleConfig, params?: RouteParams) =>
  navigate(item.screenRoute, getNavigationItemNavigateParams(item, params))
