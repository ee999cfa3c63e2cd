import {NavigationContext} from '@react-navigation/native'
import {useCallback, useContext, useEffect, useEffectEvent, useSyncExternalStore} from 'react'

import {appState} from '#/platform/app-state'
import type {AppStateName} from '#/platform/app-state.types'

function useOnAppState(state: AppStateName, callback: () => void) {
  const call = useEffectEvent(callback)
  useEffect(() => appState.onChange(next => next === state && call()), [state])
}

export const useOnGoToBackground = (callback: () => void) => useOnAppState('background', callback)
export const useOnReturnFromBackground = (callback: () => void) => useOnAppState('active', callback)

/** What stands above all screens, such as a modal, has the focus as long as it is there. */
export function useIsFocused() {
  const screen = useContext(NavigationContext)
  const subscribe = useCallback(
    (listener: () => void) => {
      const stops = [screen?.addListener('focus', listener), screen?.addListener('blur', listener)]
      return () => stops.forEach(stop => stop?.())
    },
    [screen],
  )
  return useSyncExternalStore(subscribe, () => screen?.isFocused() ?? true)
}

/** Also when the screen is shown for the first time. */
export function useWillFocus(callback: () => void) {
  const isFocused = useIsFocused()
  const call = useEffectEvent(callback)
  useEffect(() => {
    if (isFocused) call()
  }, [isFocused])
}

/** Another screen covers this one, or it closes. */
export function useWillBlur(callback: () => void) {
  const isFocused = useIsFocused()
  const call = useEffectEvent(callback)
  useEffect(() => (isFocused ? () => call() : undefined), [isFocused])
}
