import {useEffect, useState} from 'react'

import {appState} from '#/platform/app-state'

/** The current app state. `onActive` is called each time the app returns to the foreground. */
export function useAppState(onActive?: () => void) {
  const [state, setState] = useState(appState.getCurrent)
  useEffect(
    () =>
      appState.onChange(nextState => {
        if (nextState === 'active') onActive?.()
        setState(nextState)
      }),
    [onActive],
  )
  return state
}
