import {useEffect, useEffectEvent, useState} from 'react'

/** Calls an asynchronous function after mounting. Returns `initialValue` until the function has resolved, then its result. */
export function useAsyncValue<Value>(load: () => Promise<Value>, initialValue: Value) {
  const [value, setValue] = useState(initialValue)
  const loadOnMount = useEffectEvent(load)
  useEffect(() => {
    loadOnMount().then(
      loadedValue => setValue(() => loadedValue),
      () => undefined,
    )
  }, [])
  return value
}
