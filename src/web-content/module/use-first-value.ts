import {useState} from 'react'

/** Returns the value from the start of the session. Later values are ignored until a new session starts. */
export function useFirstValueForSession<Value>(sessionId: number | undefined, value: Value) {
  const [firstValue, setFirstValue] = useState({sessionId, value})
  if (firstValue.sessionId === sessionId) return firstValue.value
  // React allows a component to set its own state while rendering, and then renders it again immediately.
  setFirstValue({sessionId, value})
  return value
}
