import {useEffect, useEffectEvent, useState} from 'react'

/** What the question, asked once when the screen opens, is answered with. */
export function useAnswer<Answer>(ask: () => Promise<Answer>, untilThen: Answer) {
  const [answer, setAnswer] = useState(untilThen)
  const askOnce = useEffectEvent(ask)
  useEffect(() => {
    askOnce().then(
      next => setAnswer(() => next),
      () => undefined,
    )
  }, [])
  return answer
}
