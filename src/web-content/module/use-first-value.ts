import {useState} from 'react'

/** Returns the value from the start of the session. Later values are ignored until a new session starts. */
export function useFirstValueForSession<Value>(sessionId: number | undefined, value: Value) {
  const [first, setFirst] = useState({sessionId, value})
  if (first.sessionId === sessionId) return first.value
  setFirst({sessionId, value})
  return value
}
