import {useEffect, useRef, type Ref} from 'react'

function assignRef<Value>(ref: Ref<Value> | undefined, value: Value | null) {
  if (typeof ref === 'function') ref(value)
  else if (ref) ref.current = value
}

/** Returns a ref whose value is also assigned to all `refs`. */
export function useCombinedRefs<Value>(...refs: (Ref<Value> | undefined)[]) {
  const combinedRef = useRef<Value>(null)
  useEffect(() => {
    for (const ref of refs) assignRef(ref, combinedRef.current)
  })
  return combinedRef
}
