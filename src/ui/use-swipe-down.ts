import {useState} from 'react'
import {Animated, PanResponder} from 'react-native'

import {captureMouse} from './capture-mouse'

const MIN_DISTANCE = 60
const MIN_SPEED = 0.5

/** Lets the user close a sheet by dragging it down. Use `handlers` for the area to drag and `offset` to move the sheet. */
export function useSwipeDown(onSwipe: () => void) {
  const [offset] = useState(() => new Animated.Value(0))
  const moveBack = () => Animated.spring(offset, {toValue: 0, bounciness: 0, useNativeDriver: false}).start()
  // React Compiler memoizes the handlers, so a re-render doesn't interrupt the gesture.
  const {panHandlers: handlers} = PanResponder.create({
    onMoveShouldSetPanResponder: (_, {dy, dx}) => {
      const isVertical = dy > Math.abs(dx)
      return isVertical && dy > 6
    },
    onPanResponderMove: (_, {dy}) => offset.setValue(Math.max(0, dy)),
    onPanResponderRelease: (_, {dy, vy}) => {
      moveBack()
      if (dy > MIN_DISTANCE || vy > MIN_SPEED) onSwipe()
    },
    onPanResponderTerminate: moveBack,
  })
  return {offset, handlers: {...handlers, ...captureMouse}}
}
