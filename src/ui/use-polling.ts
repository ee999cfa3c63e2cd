import {useEffect, useEffectEvent} from 'react'

const FIRST_DELAY_MILLIS = 5000

/**
 * Calls `step` repeatedly while `isActive` is true. The pause between two calls is 5 seconds, and is multiplied by `growth` after
 * each call.
 */
export function usePolling(isActive: boolean, step: () => Promise<unknown>, growth = 1) {
  const runStep = useEffectEvent(step)
  useEffect(() => {
    if (!isActive) return
    let isStopped = false
    let delay = FIRST_DELAY_MILLIS
    let timer = setTimeout(repeat, delay)
    async function repeat() {
      await runStep()
      delay *= growth
      if (!isStopped) timer = setTimeout(repeat, delay)
    }
    return () => {
      isStopped = true
      clearTimeout(timer)
    }
  }, [isActive, growth])
}
