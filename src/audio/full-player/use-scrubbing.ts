import {useState} from 'react'
import type {GestureResponderEvent, ViewProps} from 'react-native'

/**
 * After a seek, the progress bar stays at the target until the player is at most `CLOSE_ENOUGH` away from it. It doesn't wait for
 * the player if the target is beyond `AT_THE_END`. Both values are fractions of the track's duration.
 */
const CLOSE_ENOUGH = 0.005
const AT_THE_END = 0.999

/**
 * Lets the user seek by dragging on a progress bar. `held` is the position of the finger as a fraction of the track's duration.
 * After the user lifts the finger, `held` stays set until the player has reached this position. Otherwise the bar would jump back.
 * If `duration` is 0, the user can't seek.
 */
export function useScrubbing(progress: number, duration: number, onSeek: (seconds: number) => void) {
  const [width, setWidth] = useState(0)
  const [held, setHeld] = useState<number>()
  const [isDragging, setIsDragging] = useState(false)

  const hasReachedPosition = held !== undefined && (held >= AT_THE_END || Math.abs(progress - held) <= CLOSE_ENOUGH)
  if (duration && hasReachedPosition && !isDragging) setHeld(undefined)

  const getFraction = ({nativeEvent}: GestureResponderEvent) =>
    width ? Math.min(1, Math.max(0, nativeEvent.locationX / width)) : undefined
  const seek = (event: GestureResponderEvent) => {
    const place = getFraction(event)
    setIsDragging(false)
    setHeld(duration ? place : undefined)
    if (duration && place !== undefined) onSeek(place * duration)
  }
  const handlers: ViewProps = {
    onLayout: ({nativeEvent}) => setWidth(nativeEvent.layout.width),
    onStartShouldSetResponder: () => true,
    onMoveShouldSetResponder: () => true,
    // Otherwise the full-screen player would take over the gesture and move down with the finger.
    onResponderTerminationRequest: () => false,
    onResponderGrant: event => {
      setIsDragging(true)
      setHeld(getFraction(event))
    },
    onResponderMove: event => setHeld(getFraction(event)),
    onResponderRelease: seek,
    onResponderTerminate: seek,
  }
  return {held, handlers}
}
