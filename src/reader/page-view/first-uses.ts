import {GestureDetector} from 'react-native-gesture-handler'
import Animated, {useAnimatedStyle, useSharedValue, withDecay, withTiming} from 'react-native-reanimated'
import {scheduleOnUI} from 'react-native-worklets'

/** On phones, a module runs when one of its exports is first read. Reading these exports runs most of the libraries. */
export const firstUses: (() => unknown)[] = [
  () => scheduleOnUI,
  () => useSharedValue,
  () => withTiming,
  () => withDecay,
  () => useAnimatedStyle,
  () => Animated.View,
  () => GestureDetector,
]
