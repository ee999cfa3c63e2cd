import {useEffect, useState} from 'react'
import {Animated} from 'react-native'

import {useReducedMotion} from '#/ui/use-reduced-motion'

type Options = {
  duration?: number
  /** Sets the new number without an animation. */
  jumps?: boolean
  easing?: (time: number) => number
  /** Start value of the first animation. */
  from?: number
}

/** An `Animated.Value` that follows `target`. It jumps if the user prefers reduced motion. */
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
