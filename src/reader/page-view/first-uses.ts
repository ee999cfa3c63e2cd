import {GestureDetector} from 'react-native-gesture-handler'
import Animated, {useAnimatedStyle, useSharedValue, withDecay, withTiming} from 'react-native-reanimated'
import {scheduleOnUI} from 'react-native-worklets'

/** On phones a file runs when something of it is first used. These uses have most of the libraries run. */
export const firstUses: (() => unknown)[] = [
  () => scheduleOnUI,
  () => useSharedValue,
  () => withTiming,
  () => withDecay,
  () => useAnimatedStyle,
  () => Animated.View,
  () => GestureDetector,
]
