import {useEffect, useEffectEvent, useState} from 'react'

interface Options {
  /** Milliseconds for which the value must stay the same. */
  timeout?: number
}

/** Calls `callback` as soon as the value hasn't changed for `timeout` milliseconds. */
function useDebouncedCallback<Value>(value: Value, callback: (value: Value) => void, {timeout = 500}: Options = {}) {
  const callLatest = useEffectEvent(callback)
  useEffect(() => {
    const timer = setTimeout(() => callLatest(value), timeout)
    return () => clearTimeout(timer)
  }, [value, timeout])
}

/** A debounced copy of a value. */
export function useDebouncedState<Value>(value: Value, options?: Options) {
  const [debouncedValue, setDebouncedValue] = useState(value)
  useDebouncedCallback(value, setDebouncedValue, options)
  return debouncedValue
}
