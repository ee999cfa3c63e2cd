import {CommonActions, createNavigationContainerRef} from '@react-navigation/native'

import {registerNavigationContainer, routesChanged} from '#/core/navigation/container'
import {removeAdHocModal} from '#/ui/modals/ad-hoc-modal-slot'

import {toMainRoute} from './main-route'

export const navigatorRef = createNavigationContainerRef()
navigatorRef.addListener('state', () => routesChanged.emit())

registerNavigationContainer({
  isReady: () => navigatorRef.isReady(),
  getRootState: () => navigatorRef.getRootState(),
  getCurrentRoute: () => navigatorRef.getCurrentRoute(),
  navigate: (name, params) => navigatorRef.dispatch(CommonActions.navigate(name, params, {pop: true})),
  reset: ({index, routes}) => {
    // An open modal would cover the screen that the reset displays.
    removeAdHocModal()
    navigatorRef.dispatch(CommonActions.reset({index, routes: routes.map(toMainRoute)}))
  },
})
