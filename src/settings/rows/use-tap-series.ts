import {useRef} from 'react'

const WINDOW = 3000

/** For hidden actions: the third press within three seconds runs the action. */
export function useTapSeries(action: () => void) {
  const series = useRef({taps: 0, isRunning: false})
  return () => {
    const {current} = series
    if (current.taps === 2) {
      current.taps = 0
      return action()
    }
    current.taps++
    if (current.isRunning) return
    current.isRunning = true
    setTimeout(() => Object.assign(current, {taps: 0, isRunning: false}), WINDOW)
  }
}
