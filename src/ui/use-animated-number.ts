import {useEffect, useState} from 'react'
import {Animated} from 'react-native'

import {useReducedMotion} from '#/ui/use-reduced-motion'

type Options = {
  duration?: number
  /** Takes the number over at once. */
  jumps?: boolean
  easing?: (time: number) => number
  /** Where it stands when it is first drawn, if not there already. */
  from?: number
}

/** Follows a number in a smooth movement, or at once for who asked for less of it. */
export function useAnimatedNumber(target: number, {duration = 500, jumps = false, easing, from = target}: Options = {}) {
  const isStill = useReducedMotion() || jumps
  const [value] = useState(() => new Animated.Value(from))

  useEffect(() => {
    if (isStill) return value.setValue(target)
    const movement = Animated.timing(value, {toValue: target, duration, easing, useNativeDriver: false})
    movement.start()
    return () => movement.stop()
  }, [value, target, duration, easing, isStill])

  return value
}
