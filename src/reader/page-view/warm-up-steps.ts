import {GestureDetector} from 'react-native-gesture-handler'
import Animated, {useAnimatedStyle, useSharedValue, withDecay, withTiming} from 'react-native-reanimated'
import {scheduleOnUI} from 'react-native-worklets'

/**
 * On phones, a library is loaded when one of its exports is read for the first time. Each of these functions reads an export of
 * another library.
 */
export const warmUpSteps: (() => unknown)[] = [
  () => scheduleOnUI,
  () => useSharedValue,
  () => withTiming,
  () => withDecay,
  () => useAnimatedStyle,
  () => Animated.View,
  () => GestureDetector,
]
