import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'

import {appState} from '#/platform/app-state'
import type {AppStateName} from '#/platform/app-state.types'

function useOnAppState(state: AppStateName, callback: () => void) {
  const call = useEffectEvent(callback)
  useEffect(() => appState.onChange(next => next === state && call()), [state])
}

export const useOnGoToBackground = (callback: () => void) => useOnAppState('background', callback)
export const useOnReturnFromBackground = (callback: () => void) => useOnAppState('active', callback)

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
