import {config} from '#/core/config/config'
import type {AppModuleConfig} from '#/core/config/groups/navigation'
import {EAppRouteName} from '#/core/navigation/routes'

import {routeStackRenderMap} from './stack-routes'

export const hasTabNavigator = config.modules.length > 1
export const getDefaultNavigator = () => (hasTabNavigator ? EAppRouteName.TAB_NAVIGATOR : EAppRouteName.KIOSK_STACK_NAVIGATOR)

/** Whether the last item of the tab bar is "More". The modules from that position on are listed on the "More" screen. */
export const isMoreStackUsed = () => config.modules.length > config.bottomMenuBar.maxItems
export const getModulesBehindMore = () => config.modules.slice(config.bottomMenuBar.maxItems - 1)

export const getNavigationItemForRoute = (route: string) => config.modules.find(({screenRoute}) => screenRoute === route)
export const isScreenAModule = (route: string) => !!getNavigationItemForRoute(route)
export const isPartOfMore = (route: string) =>
  isMoreStackUsed() && getModulesBehindMore().some(({screenRoute}) => screenRoute === route)
export const shouldDisplayBackButton = (route: string) => !hasTabNavigator || isPartOfMore(route) || !isScreenAModule(route)

type Typed = Pick<AppModuleConfig, 'type'>
export const isEWCModule = ({type}: Typed) => type === 'ewc'
export const isOndeviceWebappModule = ({type}: Typed) => type === 'ondevicewebapp'
export const isCardlistModule = ({type}: Typed) => type === 'cardlist'

/** Name of the module's route in the tab navigator. */
export const getTabRoute = (route: string) => routeStackRenderMap[route] ?? route
