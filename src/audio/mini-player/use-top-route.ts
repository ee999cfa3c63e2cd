import {NavigationContainerRefContext} from '@react-navigation/native'
import {useContext, useSyncExternalStore} from 'react'

/** The name of the current root route, for components outside the screens. */
export function useTopRoute() {
  const container = useContext(NavigationContainerRefContext)
  return useSyncExternalStore(
    listener => container?.addListener('state', listener) ?? (() => undefined),
    () => (container?.isReady() ? container.getRootState()?.routes.at(-1)?.name : undefined),
  )
}
