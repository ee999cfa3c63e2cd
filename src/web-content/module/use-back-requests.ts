import {type RefObject, useEffect} from 'react'
import {DeviceEventEmitter} from 'react-native'

import {NavigationLogger} from '#/core/logging/typed-loggers'
import type {InjectableWebViewHandle} from '#/web-content/web-views/injectable-web-view.types'

/** Event that native code can send to go back by one page. */
const BACK_PRESSED_WHILE_SIGNED_OUT = 'backButtonNotLoggedIn'

/** Lets native code go back by one page. */
export function useBackRequests(view: RefObject<InjectableWebViewHandle | null>) {
  useEffect(() => {
    const subscription = DeviceEventEmitter.addListener(BACK_PRESSED_WHILE_SIGNED_OUT, () => {
      NavigationLogger.debug({action: 'NAVIGATE', message: 'screen not logged in, going back'})
      view.current?.goBack()
    })
    return () => subscription.remove()
  }, [view])
}
