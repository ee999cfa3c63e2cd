import {useState} from 'react'

/** The value that came with the session; later ones don't count until there is a new session. */
export function useFirstValueForSession<Value>(sessionId: number | undefined, value: Value) {
  const [first, setFirst] = useState({sessionId, value})
  if (first.sessionId === sessionId) return first.value
  setFirst({sessionId, value})
  return value
}
