import {useEffect, useEffectEvent} from 'react'

const PAUSE = 5000

/** Takes the step as long as it is due, each time some seconds after the last one has ended. */
export function useRepetition(isDue: boolean, step: () => Promise<unknown>) {
  const take = useEffectEvent(step)
  useEffect(() => {
    if (!isDue) return
    let isOver = false
    let timer = setTimeout(repeat, PAUSE)
    async function repeat() {
      await take()
      if (!isOver) timer = setTimeout(repeat, PAUSE)
    }
    return () => {
      isOver = true
      clearTimeout(timer)
    }
  }, [isDue])
}
