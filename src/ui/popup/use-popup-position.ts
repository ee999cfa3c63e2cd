import {useEffect, useState} from 'react'
import {Animated, Easing, Platform} from 'react-native'

import {useReducedMotion} from '#/ui/use-reduced-motion'

const ANIMATION_DURATION = 300
const playerEasing = Easing.bezier(0.55, 0.09, 0.68, 0.53)
const defaultEasing = Easing.bezier(0.25, 0.46, 0.45, 0.94)

/** Animates changes of the offset while the popup is visible. */
export function usePopupPosition(offset: number, isVisible: boolean, isMiniPlayerShown: boolean) {
  const isMotionReduced = useReducedMotion()
  const [position] = useState(() => new Animated.Value(-offset))

  useEffect(() => {
    if (!isVisible || isMotionReduced) return position.setValue(-offset)
    const animation = Animated.timing(position, {
      toValue: -offset,
      duration: ANIMATION_DURATION,
      easing: isMiniPlayerShown ? playerEasing : defaultEasing,
      useNativeDriver: Platform.OS !== 'web',
    })
    animation.start()
    return () => animation.stop()
  }, [position, offset, isVisible, isMiniPlayerShown, isMotionReduced])

  return {transform: [{translateY: position}]}
}
