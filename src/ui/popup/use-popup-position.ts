import {useEffect} from 'react'
import {Easing, useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated'

const ANIMATION_DURATION = 300

/** Moves with the offset while the popup can be seen, else jumps. */
export function usePopupPosition(offset: number, isVisible: boolean, isMiniPlayerShown: boolean) {
  const bottom = useSharedValue(offset)

  useEffect(() => {
    const easing = isMiniPlayerShown ? Easing.bezier(0.55, 0.09, 0.68, 0.53) : Easing.bezier(0.25, 0.46, 0.45, 0.94)
    bottom.set(isVisible ? withTiming(offset, {duration: ANIMATION_DURATION, easing}) : offset)
  }, [bottom, offset, isVisible, isMiniPlayerShown])

  return useAnimatedStyle(() => ({bottom: bottom.get()}))
}
