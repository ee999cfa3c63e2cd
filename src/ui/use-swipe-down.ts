import {useEffectEvent, useState} from 'react'
import {Animated, PanResponder} from 'react-native'

const FAR_ENOUGH = 60
const FAST_ENOUGH = 0.5

/** A sheet that a finger pulls down: `handlers` for what is pulled, `offset` for the sheet. */
export function useSwipeDown(onSwipe: () => void) {
  const close = useEffectEvent(onSwipe)
  const [{offset, handlers}] = useState(() => {
    const way = new Animated.Value(0)
    const back = () => Animated.spring(way, {toValue: 0, bounciness: 0, useNativeDriver: false}).start()
    const {panHandlers} = PanResponder.create({
      onMoveShouldSetPanResponder: (_, {dy, dx}) => dy > 6 && dy > Math.abs(dx),
      onPanResponderMove: (_, {dy}) => way.setValue(Math.max(0, dy)),
      onPanResponderRelease: (_, {dy, vy}) => {
        back()
        if (dy > FAR_ENOUGH || vy > FAST_ENOUGH) close()
      },
      onPanResponderTerminate: back,
    })
    return {offset: way, handlers: panHandlers}
  })
  return {offset, handlers}
}
