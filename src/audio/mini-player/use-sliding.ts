import {useEffect, useRef, useState} from 'react'
import {Animated, Easing, Platform} from 'react-native'

import {useReducedMotion} from '#/ui/use-reduced-motion'

const COMES_FROM = 100
const comes = Easing.bezier(0.55, 0.09, 0.68, 0.53)
const goes = Easing.bezier(0.25, 0.46, 0.45, 0.94)

const slide = (value: Animated.Value, toValue: 0 | 1) =>
  Animated.timing(value, {toValue, duration: 300, easing: toValue ? comes : goes, useNativeDriver: Platform.OS !== 'web'})

/** Slides and fades a view in from below. `leave()` reverses the animation and works only once. */
export function useSliding(isEnabled: boolean) {
  const isStill = useReducedMotion() || !isEnabled
  const [shown] = useState(() => new Animated.Value(isStill ? 1 : 0))
  const isLeaving = useRef(false)
  useEffect(() => slide(shown, 1).start(), [shown])

  const translateY = shown.interpolate({inputRange: [0, 1], outputRange: [COMES_FROM, 0]})
  return {
    style: {opacity: shown, transform: [{translateY}]},
    leave: (then: () => void) => {
      if (isLeaving.current) return
      isLeaving.current = true
      if (isStill) then()
      else slide(shown, 0).start(then)
    },
  }
}
