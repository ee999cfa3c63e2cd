import {useRef} from 'react'

const WINDOW = 3000

/** Returns a press handler for a hidden action, which runs on the third press within three seconds. */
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
