/*
 * Turns touches and screen reader actions into calls of `commands`, and single taps into `onTap`.
 * The gesture callbacks run on the UI thread, so they call the commands directly, while `onTap`
 * has to be scheduled on the JavaScript thread. The accessibility handler goes the opposite way.
 */
import {StyleSheet, View} from 'react-native'
import {Gesture, GestureDetector, GestureHandlerRootView} from 'react-native-gesture-handler'
import {scheduleOnRN, scheduleOnUI} from 'react-native-worklets'

import {DOUBLE_TAP, type TouchSurfaceProps} from './touch-surface.types'

const actions = [{name: 'increment'}, {name: 'decrement'}]

export function TouchSurface({commands, onTap, label, children}: TouchSurfaceProps) {
  // `touch` is sent as soon as a finger lands, before it is known whether a drag follows. Movement
  // below 8 points leaves the touch to the taps.
  const drag = Gesture.Pan()
    .minDistance(8)
    .onTouchesDown(() => commands.touch())
    .onStart(({translationX, translationY}) => commands.dragStart(translationX, translationY))
    .onChange(({changeX, changeY}) => commands.drag(changeX, changeY))
    .onEnd(({velocityX, velocityY}) => commands.dragEnd(velocityX, velocityY))
  const pinch = Gesture.Pinch()
    .onStart(() => commands.pinchStart())
    .onChange(({scaleChange, focalX, focalY}) => commands.pinch(scaleChange, focalX, focalY))
    .onEnd(({focalX, focalY}) => commands.pinchEnd(focalX, focalY))
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDelay(DOUBLE_TAP.wait)
    .maxDeltaX(DOUBLE_TAP.reach)
    .maxDeltaY(DOUBLE_TAP.reach)
    .onEnd(({x, y}) => commands.doubleTap(x, y))
  const tap = Gesture.Tap().onEnd(({x, y}) => void scheduleOnRN(onTap, x, y))

  // Drag and pinch may run together, but whichever side of the race activates first cancels the
  // other. `Exclusive` holds a single tap back until the double tap has failed.
  return (
    <GestureHandlerRootView style={styles.surface}>
      <GestureDetector gesture={Gesture.Race(Gesture.Simultaneous(drag, pinch), Gesture.Exclusive(doubleTap, tap))}>
        <View
          collapsable={false}
          style={StyleSheet.absoluteFill}
          accessible
          accessibilityRole="adjustable"
          accessibilityLabel={label}
          accessibilityActions={actions}
          onAccessibilityAction={({nativeEvent}) => scheduleOnUI(commands.step, nativeEvent.actionName === 'increment' ? 1 : -1)}
        >
          {children}
        </View>
      </GestureDetector>
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({surface: {position: 'absolute', inset: 0, overflow: 'hidden'}})
