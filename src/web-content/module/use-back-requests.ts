import {type RefObject, useEffect} from 'react'
import {DeviceEventEmitter} from 'react-native'

import {NavigationLogger} from '#/core/logging/typed-loggers'
import type {InjectableWebViewHandle} from '#/web-content/web-views/injectable-web-view.types'

const BACK_REQUEST_EVENT = 'backButtonNotLoggedIn'

/** Lets native code go back by one page. Despite the log text, it doesn't matter whether the user is signed in. */
export function useBackRequests(view: RefObject<InjectableWebViewHandle | null>) {
  useEffect(() => {
    const subscription = DeviceEventEmitter.addListener(BACK_REQUEST_EVENT, () => {
      NavigationLogger.debug({action: 'NAVIGATE', message: 'screen not logged in, going back'})
      view.current?.goBack()
    })
    return () => subscription.remove()
  }, [view])
}
