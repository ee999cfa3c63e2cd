import {NavigationContext} from '@react-navigation/native'
import {useCallback, useContext, useEffect, useEffectEvent, useSyncExternalStore} from 'react'

import {appState} from '#/platform/app-state'
import type {AppStateName} from '#/platform/app-state.types'

function useOnAppState(state: AppStateName, callback: () => void) {
  const call = useEffectEvent(callback)
  useEffect(() => appState.onChange(nextState => nextState === state && call()), [state])
}

export const useOnGoToBackground = (callback: () => void) => useOnAppState('background', callback)
export const useOnReturnFromBackground = (callback: () => void) => useOnAppState('active', callback)

/** Whether the screen has the focus. Always true outside of screens, for example in a modal above them. */
export function useIsFocused() {
  const screen = useContext(NavigationContext)
  const subscribe = useCallback(
    (listener: () => void) => {
      const unsubscribers = [screen?.addListener('focus', listener), screen?.addListener('blur', listener)]
      return () => unsubscribers.forEach(unsubscribe => unsubscribe?.())
    },
    [screen],
  )
  return useSyncExternalStore(subscribe, () => screen?.isFocused() ?? true)
}

/** Calls `callback` each time the screen gets the focus, including the first time. */
export function useWillFocus(callback: () => void) {
  const isFocused = useIsFocused()
  const call = useEffectEvent(callback)
  useEffect(() => {
    if (isFocused) call()
  }, [isFocused])
}

/** Calls `callback` when another screen covers this one, and when this screen closes. */
export function useWillBlur(callback: () => void) {
  const isFocused = useIsFocused()
  const call = useEffectEvent(callback)
  useEffect(() => (isFocused ? () => call() : undefined), [isFocused])
}
