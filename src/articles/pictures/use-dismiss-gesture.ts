import {Gesture} from 'react-native-gesture-handler'
import {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'

import {getDismissOpacity, isDismissed} from './zoom'

const SLIDE_OUT = 250
const SLIDE_BACK = 300

/** Lets the user close the image viewer by swiping down. */
export function useModalDismissGesture(height: number, isZoomed: boolean, onDismiss: () => void) {
  const way = useSharedValue(0)
  // Vertical position of the first touch. The gesture's own translation doesn't include the distance before the gesture was
  // recognised.
  const touchedAt = useSharedValue(0)
  const gesture = Gesture.Pan()
    .enabled(!isZoomed)
    .maxPointers(1)
    .activeOffsetY(20)
    .failOffsetX([-10, 10])
    .onTouchesDown(({allTouches: [first]}) => first && touchedAt.set(first.absoluteY))
    .onUpdate(({absoluteY}) => {
      if (absoluteY > touchedAt.get()) way.set(absoluteY - touchedAt.get())
    })
    .onEnd(({absoluteY, velocityY}) => {
      if (!isDismissed(absoluteY - touchedAt.get(), velocityY)) return way.set(withTiming(0, {duration: SLIDE_BACK}))
      way.set(withTiming(height, {duration: SLIDE_OUT}, () => scheduleOnRN(onDismiss)))
    })
  const animatedStyle = useAnimatedStyle(() => ({
    transform: [{translateY: way.get()}],
    opacity: getDismissOpacity(way.get()),
  }))
  return {gesture, animatedStyle}
}
