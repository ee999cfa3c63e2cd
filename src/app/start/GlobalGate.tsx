import {type ReactNode, useEffect, useEffectEvent} from 'react'

import {cleanup} from '#/notifications/service/notification-taps'

import {runDeferredTasks} from './first-screen'
import {followForeground} from './follow-foreground'
import {NoInternet} from './NoInternet'
import {openGate} from './open-gate'
import {Splash} from './Splash'
import {useFailover} from './use-failover'
import {useGateContent} from './use-gate-content'

/** Displays the app when the data for its first screen have loaded, and the splash screen or an offline message until then. */
export function GlobalGate({children}: {children: ReactNode}) {
  const content = useGateContent()
  const showFailover = useEffectEvent(useFailover())
  useEffect(() => {
    const show = () => showFailover()
    const end = followForeground(show)
    openGate(show)
    return () => {
      end()
      cleanup()
    }
  }, [])

  const isShown = content === 'application'
  useEffect(() => {
    if (isShown) void runDeferredTasks()
  }, [isShown])

  if (isShown) return children
  return content === 'splash' ? <Splash /> : <NoInternet />
}
