import {useEffect, useEffectEvent, useState} from 'react'

/** Calls an asynchronous function after mounting. Returns `untilThen` until the function has resolved, then its result. */
export function useAsyncValue<Answer>(ask: () => Promise<Answer>, untilThen: Answer) {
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
