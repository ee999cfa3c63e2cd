import {useEffect, useEffectEvent} from 'react'

const PAUSE = 5000

/**
 * Calls `step` repeatedly while `isDue` is true. The pause between two calls is 5 seconds, and is multiplied by `growth` after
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
