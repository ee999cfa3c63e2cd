import {useEffect, useEffectEvent, useState} from 'react'

interface Options {
  /** Milliseconds for which the value must stand still. */
  timeout?: number
}

/** Calls back with a value once it hasn't changed for a while. */
function useDebouncedCallback<Value>(value: Value, callback: (value: Value) => void, {timeout = 500}: Options = {}) {
  const call = useEffectEvent(callback)
  useEffect(() => {
    const timer = setTimeout(() => call(value), timeout)
    return () => clearTimeout(timer)
  }, [value, timeout])
}

/** A copy of a value that follows it once it hasn't changed for a while. */
export function useDebouncedState<Value>(value: Value, options?: Options) {
  const [copy, setCopy] = useState(value)
  useDebouncedCallback(value, setCopy, options)
  return copy
}
