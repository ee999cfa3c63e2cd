import {CommonActions, createNavigationContainerRef, StackActions} from '@react-navigation/native'

import {type NavigationContainer, registerNavigationContainer} from '#/core/navigation/container'
import {getTabRoute, hasTabNavigator, isScreenAModule} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {removeAdHocModal} from '#/ui/modals/ad-hoc-modal-slot'

type Route = Parameters<NavigationContainer['reset']>[0]['routes'][number]

/** Modules aren't on the main stack: the tabs hold them. */
function toMainRoute({name, params, state, key}: Route): Route {
  if (!hasTabNavigator || !isScreenAModule(name)) return {name, params, state, key}
  return {name: EAppRouteName.TAB_NAVIGATOR, state: {index: 0, routes: [{name: getTabRoute(name), params}]}}
}

export const navigatorRef = createNavigationContainerRef()

registerNavigationContainer({
  isReady: () => navigatorRef.isReady(),
  getRootState: () => navigatorRef.getRootState() as ReturnType<NavigationContainer['getRootState']>,
  getCurrentRoute: () => navigatorRef.getCurrentRoute(),
  navigate: (name, params) => navigatorRef.dispatch(CommonActions.navigate(name, params, {pop: true})),
  reset: ({index, routes}) => {
    // It would hide where the reader is taken.
    removeAdHocModal()
    navigatorRef.dispatch(CommonActions.reset({index, routes: routes.map(toMainRoute)}))
  },
  pop: target => navigatorRef.dispatch({...StackActions.pop(), target}),
})
