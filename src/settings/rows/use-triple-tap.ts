import {useRef} from 'react'

const SERIES_MILLIS = 3000

/**
 * Returns a press handler for a hidden action, which runs on every third press. Three seconds after the first press, the count
 * restarts at zero.
 */
export function useTripleTap(action: () => void) {
  const seriesRef = useRef({taps: 0, isTimerRunning: false})
  return () => {
    const {current: series} = seriesRef
    const isThirdTap = series.taps === 2
    if (isThirdTap) {
      series.taps = 0
      return action()
    }
    series.taps++
    if (series.isTimerRunning) return
    series.isTimerRunning = true
    setTimeout(() => Object.assign(series, {taps: 0, isTimerRunning: false}), SERIES_MILLIS)
  }
}
