import {useEffect, useState} from 'react'
import {Animated, Easing, Platform} from 'react-native'

import {useReducedMotion} from '#/ui/use-reduced-motion'

const ANIMATION_DURATION = 300
const whenPlayerComes = Easing.bezier(0.55, 0.09, 0.68, 0.53)
const otherwise = Easing.bezier(0.25, 0.46, 0.45, 0.94)

/** Animates changes of the offset while the popup is visible. */
export function usePopupPosition(offset: number, isVisible: boolean, isMiniPlayerShown: boolean) {
  const isReduced = useReducedMotion()
  const [position] = useState(() => new Animated.Value(-offset))

  useEffect(() => {
    if (!isVisible || isReduced) return position.setValue(-offset)
    const movement = Animated.timing(position, {
      toValue: -offset,
      duration: ANIMATION_DURATION,
      easing: isMiniPlayerShown ? whenPlayerComes : otherwise,
      useNativeDriver: Platform.OS !== 'web',
    })
    movement.start()
    return () => movement.stop()
  }, [position, offset, isVisible, isMiniPlayerShown, isReduced])

  return {transform: [{translateY: position}]}
}
