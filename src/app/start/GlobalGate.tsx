import {type ReactNode, useEffect, useEffectEvent} from 'react'

import {cleanup as unsubscribeFromNotificationTaps} from '#/notifications/service/notification-taps'

import {runDeferredTasks} from './first-screen'
import {NoInternet} from './NoInternet'
import {Splash} from './Splash'
import {startLoadingData} from './start-loading-data'
import {subscribeToRefreshEvents} from './subscribe-to-refresh-events'
import {useFailover} from './use-failover'
import {useGateContent} from './use-gate-content'

/** Displays the app when the data for its first screen have loaded, and the splash screen or an offline message until then. */
export function GlobalGate({children}: {children: ReactNode}) {
  const content = useGateContent()
  const showOutageMessageIfAny = useFailover()
  const onCheckForOutage = useEffectEvent(showOutageMessageIfAny)
  useEffect(() => {
    // React only allows calling an effect event, not passing it to another function.
    const showMessage = () => onCheckForOutage()
    const unsubscribe = subscribeToRefreshEvents(showMessage)
    startLoadingData(showMessage)
    return () => {
      unsubscribe()
      // The app handles presses on notifications until it is unmounted.
      unsubscribeFromNotificationTaps()
    }
  }, [])

  const isAppDisplayed = content === 'application'
  useEffect(() => {
    if (isAppDisplayed) void runDeferredTasks()
  }, [isAppDisplayed])

  if (isAppDisplayed) return children
  return content === 'splash' ? <Splash /> : <NoInternet />
}
