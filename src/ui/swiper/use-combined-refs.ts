import {useEffect, useRef, type Ref} from 'react'

function fill<Value>(reference: Ref<Value> | undefined, value: Value | null) {
  if (typeof reference === 'function') reference(value)
  else if (reference) reference.current = value
}

/** Returns a ref whose value is also assigned to all `references`. */
export function useCombinedRefs<Value>(...references: (Ref<Value> | undefined)[]) {
  const combined = useRef<Value>(null)
  useEffect(() => {
    for (const reference of references) fill(reference, combined.current)
  })
  return combined
}
