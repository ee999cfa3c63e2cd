import {useState} from 'react'
import {Animated, PanResponder} from 'react-native'

const STARTS_AFTER = 15
const A_MOMENT = 50

/** Lets the user swipe a row to the left by `width` points, which reveals a view behind the row. */
export function useSwipeOpen(width: number, isEnabled: boolean) {
  const [offset] = useState(() => new Animated.Value(0))
  const [isOpen, setIsOpen] = useState(false)
  const [isJustPulled, setIsJustPulled] = useState(false)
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
    onPanResponderRelease: (_, {dx}) => {
      settle(start + dx < -width / 2)
      setIsJustPulled(true)
      setTimeout(() => setIsJustPulled(false), A_MOMENT)
    },
    onPanResponderTerminate: () => settle(isOpen),
  })
  /** A press on an open row closes it. Presses that browsers report at the end of a swipe are ignored. */
  const press = (act?: () => void) => {
    if (isJustPulled) return
    if (isOpen) settle(false)
    else act?.()
  }
  return {offset, handlers: panHandlers, press}
}
