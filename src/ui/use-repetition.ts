import {useEffect, useEffectEvent} from 'react'

const PAUSE = 5000

/**
 * Takes the step as long as it is due, each time some seconds after the last one has ended. With `growth` each pause is that
 * many times as long as the one before.
 */
export function useRepetition(isDue: boolean, step: () => Promise<unknown>, growth = 1) {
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
