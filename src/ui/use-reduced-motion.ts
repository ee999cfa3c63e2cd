import {useSyncExternalStore} from 'react'
import {AccessibilityInfo} from 'react-native'

let isReduced = false
const listeners = new Set<() => void>()

const take = (value: boolean) => {
  isReduced = value
  listeners.forEach(listener => listener())
}

AccessibilityInfo.isReduceMotionEnabled().then(take, () => {})
AccessibilityInfo.addEventListener('reduceMotionChanged', take)

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Whether the reader asked the device for less movement. */
export const useReducedMotion = () => useSyncExternalStore(subscribe, () => isReduced)
