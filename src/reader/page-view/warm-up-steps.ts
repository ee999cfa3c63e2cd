import {GestureDetector} from 'react-native-gesture-handler'
import Animated, {useAnimatedStyle, useSharedValue, withDecay, withTiming} from 'react-native-reanimated'
import {scheduleOnUI} from 'react-native-worklets'

/**
 * On phones, a module is evaluated when one of its exports is read for the first time. These functions read one export of each
 * library.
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
