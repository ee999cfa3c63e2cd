import {useRef} from 'react'

const SERIES_MILLIS = 3000

/**
 * Returns a press handler for a hidden action, which runs on the third press within three seconds. The time starts at the first
 * press. It continues after the action, so that three more presses run the action again.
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
