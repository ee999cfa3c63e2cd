import {useState} from 'react'
import {Animated, PanResponder} from 'react-native'

const FAR_ENOUGH = 60
const FAST_ENOUGH = 0.5

/** Lets the user close a sheet by dragging it down. Use `handlers` for the area to drag and `offset` to move the sheet. */
export function useSwipeDown(onSwipe: () => void) {
  const [offset] = useState(() => new Animated.Value(0))
  const back = () => Animated.spring(offset, {toValue: 0, bounciness: 0, useNativeDriver: false}).start()
  const {panHandlers: handlers} = PanResponder.create({
    onMoveShouldSetPanResponder: (_, {dy, dx}) => dy > 6 && dy > Math.abs(dx),
    onPanResponderMove: (_, {dy}) => offset.setValue(Math.max(0, dy)),
    onPanResponderRelease: (_, {dy, vy}) => {
      back()
      if (dy > FAR_ENOUGH || vy > FAST_ENOUGH) onSwipe()
    },
    onPanResponderTerminate: back,
  })
  return {offset, handlers}
}
