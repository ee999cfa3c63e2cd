import {useEffect, useEffectEvent} from 'react'

const PAUSE = 5000

/**
 * Calls `step` repeatedly while `isDue`, each time 5 seconds after the last call has ended. `growth` multiplies the pause after
 * each call.
 */
export function usePolling(isDue: boolean, step: () => Promise<unknown>, growth = 1) {
  const take = useEffectEvent(step)
  useEffect(() => {
    if (!isDue) return
    let isOver = false
    let pause = PAUSE
    let timer = setTimeout(repeat, pause)
    async function repeat() {
      await take()
      pause *= growth
      if (!isOver) timer = setTimeout(repeat, pause)
    }
    return () => {
      isOver = true
      clearTimeout(timer)
    }
  }, [isDue, growth])
}
