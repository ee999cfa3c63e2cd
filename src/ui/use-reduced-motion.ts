import {useSyncExternalStore} from 'react'
import {AccessibilityInfo} from 'react-native'

import {createEmitter} from '#/platform/subscription'

let isReduced = false
const changes = createEmitter<void>()

const setIsReduced = (value: boolean) => {
  isReduced = value
  changes.emit()
}

AccessibilityInfo.isReduceMotionEnabled().then(setIsReduced, () => {})
AccessibilityInfo.addEventListener('reduceMotionChanged', setIsReduced)

/** Whether the user prefers reduced motion. */
export const useReducedMotion = () => useSyncExternalStore(changes.subscribe, () => isReduced)
