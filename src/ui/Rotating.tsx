import {type ReactNode, useEffect, useState} from 'react'
import {Animated, Easing} from 'react-native'

import {useReducedMotion} from '#/ui/use-reduced-motion'

/** Rotates its content clockwise, one turn per second. It doesn't move if the user prefers reduced motion. */
export function Rotating({children}: {children: ReactNode}) {
  const isStill = useReducedMotion()
  const [turn] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (isStill) return
    const turning = Animated.loop(
      Animated.timing(turn, {toValue: 1, duration: 1000, easing: Easing.linear, useNativeDriver: true}),
    )
    turning.start()
    return () => turning.stop()
  }, [turn, isStill])
  const rotate = turn.interpolate({inputRange: [0, 1], outputRange: ['0deg', '360deg']})
  return <Animated.View style={{transform: [{rotate}]}}>{children}</Animated.View>
}
