import {Gesture} from 'react-native-gesture-handler'
import {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'

import {getDismissOpacity, shouldDismiss} from './zoom'

const SLIDE_OUT_MILLIS = 250
const SLIDE_BACK_MILLIS = 300

/** Lets the user close the image viewer by swiping down. */
export function useModalDismissGesture(height: number, isZoomed: boolean, onDismiss: () => void) {
  const dragDistance = useSharedValue(0)
  // Vertical position of the first touch. The gesture's own translation doesn't include the distance before the gesture was
  // recognised.
  const touchStartY = useSharedValue(0)
  const gesture = Gesture.Pan()
    .enabled(!isZoomed)
    .maxPointers(1)
    .activeOffsetY(20)
    .failOffsetX([-10, 10])
    .onTouchesDown(({allTouches: [firstTouch]}) => firstTouch && touchStartY.set(firstTouch.absoluteY))
    .onUpdate(({absoluteY}) => {
      if (absoluteY > touchStartY.get()) dragDistance.set(absoluteY - touchStartY.get())
    })
    .onEnd(({absoluteY, velocityY}) => {
      if (!shouldDismiss(absoluteY - touchStartY.get(), velocityY))
        return dragDistance.set(withTiming(0, {duration: SLIDE_BACK_MILLIS}))
      dragDistance.set(withTiming(height, {duration: SLIDE_OUT_MILLIS}, () => scheduleOnRN(onDismiss)))
    })
  const animatedStyle = useAnimatedStyle(() => ({
    transform: [{translateY: dragDistance.get()}],
    opacity: getDismissOpacity(dragDistance.get()),
  }))
  return {gesture, animatedStyle}
}
