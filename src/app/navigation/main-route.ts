import type {NavigationContainer} from '#/core/navigation/container'
import {getTabRoute, hasTabNavigator, isScreenAModule} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'

type Route = Parameters<NavigationContainer['reset']>[0]['routes'][number]

/**
 * Converts a route for the root stack. The main screens (modules) are nested in the tab navigator, unless the app has only one
 * and therefore no tabs.
 */
export function toMainRoute({name, params, state, key}: Route): Route {
  if (hasTabNavigator && isScreenAModule(name)) {
    return {name: EAppRouteName.TAB_NAVIGATOR, state: {index: 0, routes: [{name: getTabRoute(name), params}]}}
  }
  if (!hasTabNavigator && name === EAppRouteName.TAB_NAVIGATOR && state?.routes[0]) return toMainRoute(state.routes[0])
  // Without tabs, the root stack contains the main screen itself. If that screen has a stack navigator, `getTabRoute()` returns
  // the navigator's name. All other names remain unchanged.
  return {name: hasTabNavigator ? name : getTabRoute(name), params, state, key}
}
