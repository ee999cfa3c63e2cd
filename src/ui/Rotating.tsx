import {type ReactNode, useEffect, useState} from 'react'
import {Animated, Easing} from 'react-native'

import {useReducedMotion} from '#/ui/use-reduced-motion'

/** Rotates its content clockwise, one turn per second. It doesn't move if the user prefers reduced motion. */
export function Rotating({children}: {children: ReactNode}) {
  const isMotionReduced = useReducedMotion()
  const [rotation] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (isMotionReduced) return
    const animation = Animated.loop(
      Animated.timing(rotation, {toValue: 1, duration: 1000, easing: Easing.linear, useNativeDriver: true}),
    )
    animation.start()
    return () => animation.stop()
  }, [rotation, isMotionReduced])
  const rotate = rotation.interpolate({inputRange: [0, 1], outputRange: ['0deg', '360deg']})
  return <Animated.View style={{transform: [{rotate}]}}>{children}</Animated.View>
}
