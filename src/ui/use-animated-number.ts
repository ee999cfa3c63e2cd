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
  const isInstant = useReducedMotion() || jumps
  const [value] = useState(() => new Animated.Value(from))

  useEffect(() => {
    if (isInstant) return value.setValue(target)
    const animation = Animated.timing(value, {toValue: target, duration, easing, useNativeDriver: false})
    animation.start()
    return () => animation.stop()
  }, [value, target, duration, easing, isInstant])

  return value
}
