import {useEffect, useState} from 'react'
import {Animated, Easing, Platform} from 'react-native'

import {useReducedMotion} from '#/ui/use-reduced-motion'

/** In points per second. */
const SPEED = 50
const PAUSE_AT_START = 2500
const PAUSE_AT_END = 1000

/**
 * Scrolls texts that are too wide, in a loop. `overflows` contains the number of points by which each text is too wide. Returns
 * the offset of each text in the same order. Shorter texts pause at their end until the longest one has finished.
 */
export function useMarquee(overflows: number[], restart: string) {
  const [shift] = useState(() => new Animated.Value(0))
  const isReduced = useReducedMotion()
  const longest = Math.max(0, ...overflows)

  useEffect(() => {
    shift.setValue(0)
    if (!longest || isReduced) return
    const pass = {
      toValue: longest,
      duration: (longest / SPEED) * 1000,
      easing: Easing.linear,
      useNativeDriver: Platform.OS !== 'web',
    }
    const movement = Animated.loop(
      Animated.sequence([
        // Without this step, the loop would show the end of the text during the first delay.
        Animated.timing(shift, {...pass, toValue: 0, duration: 0}),
        Animated.delay(PAUSE_AT_START),
        Animated.timing(shift, pass),
        Animated.delay(PAUSE_AT_END),
      ]),
    )
    movement.start()
    return () => movement.stop()
  }, [shift, longest, isReduced, restart])

  return overflows.map(overflow =>
    overflow > 0 ? shift.interpolate({inputRange: [0, overflow], outputRange: [0, -overflow], extrapolate: 'clamp'}) : 0,
  )
}
