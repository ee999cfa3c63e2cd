import {CommonActions, createNavigationContainerRef, StackActions} from '@react-navigation/native'

import {type NavigationContainer, registerNavigationContainer} from '#/core/navigation/container'

export const navigatorRef = createNavigationContainerRef()

registerNavigationContainer({
  isReady: () => navigatorRef.isReady(),
  getRootState: () => navigatorRef.getRootState() as ReturnType<NavigationContainer['getRootState']>,
  getCurrentRoute: () => navigatorRef.getCurrentRoute(),
  navigate: (name, params) => navigatorRef.dispatch(CommonActions.navigate(name, params, {pop: true})),
  reset: state => navigatorRef.dispatch(CommonActions.reset(state)),
  pop: target => navigatorRef.dispatch({...StackActions.pop(), target}),
})
