import {useState} from 'react'
import {Animated, PanResponder} from 'react-native'

const STARTS_AFTER = 15

/** A row that a finger pulls to the left, as far as what lies behind it is wide. */
export function useSwipeOpen(width: number, isEnabled: boolean) {
  const [offset] = useState(() => new Animated.Value(0))
  const [isOpen, setIsOpen] = useState(false)
  const settle = (opens: boolean) => {
    setIsOpen(opens)
    Animated.spring(offset, {toValue: opens ? -width : 0, bounciness: 0, useNativeDriver: false}).start()
  }
  if (isOpen && !isEnabled) settle(false)

  const start = isOpen ? -width : 0
  const {panHandlers} = PanResponder.create({
    onMoveShouldSetPanResponder: (_, {dx, dy}) =>
      isEnabled && (isOpen || dx < 0) && Math.abs(dx) > STARTS_AFTER && Math.abs(dx) > Math.abs(dy),
    onPanResponderMove: (_, {dx}) => offset.setValue(Math.min(0, Math.max(-width, start + dx))),
    onPanResponderTerminationRequest: () => false,
    onPanResponderRelease: (_, {dx}) => settle(start + dx < -width / 2),
    onPanResponderTerminate: () => settle(isOpen),
  })
  return {offset, handlers: panHandlers, isOpen, close: () => settle(false)}
}
