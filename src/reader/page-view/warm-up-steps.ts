import {GestureDetector} from 'react-native-gesture-handler'
import Animated, {useAnimatedStyle, useSharedValue, withDecay, withTiming} from 'react-native-reanimated'
import {scheduleOnUI} from 'react-native-worklets'

/** On phones, a module is evaluated when one of its exports is first read. These functions do that for most of the libraries. */
export const warmUpSteps: (() => unknown)[] = [
  () => scheduleOnUI,
  () => useSharedValue,
  () => withTiming,
  () => withDecay,
  () => useAnimatedStyle,
  () => Animated.View,
  () => GestureDetector,
]
