import type {AppModuleConfig} from '#/core/config/groups/navigation'

import type {RouteParams} from './container'
import {getTabRoute, isCardlistModule, isEWCModule, isOndeviceWebappModule} from './modules'
import {navigate} from './navigation-service'

/** Adds the params that tell the screen which module (a tab of the app) to display. */
export function getNavigationItemNavigateParams(item: AppModuleConfig, params: RouteParams = {}): RouteParams {
  if (isEWCModule(item) || isOndeviceWebappModule(item)) return {...params, moduleKey: item.externalWebContentKey}
  if (isCardlistModule(item)) return {...params, name: item.cardlists?.screenTitle}
  return params
}

/** Opens the module. If its tab has a stack navigator, the module's screen opens in that stack. */
export function navigateToNavigationItem(item: AppModuleConfig, extraParams?: RouteParams) {
  const {screenRoute: screen} = item
  const params = getNavigationItemNavigateParams(item, extraParams)
  const tab = getTabRoute(screen)
  if (tab === screen) navigate(screen, params)
  else navigate(tab, {screen, params})
}
