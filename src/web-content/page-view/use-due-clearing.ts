import {type RefObject, useEffect, useEffectEvent} from 'react'

import type {InjectableWebViewHandle} from './injectable-web-view.types'

const LONG_ENOUGH_TO_LOAD = 1000

/** While it is due, a page that is shown forgets what it kept, and so does one that loads within a moment. */
export function useDueClearing(isDue: boolean, view: RefObject<InjectableWebViewHandle | null>, onDone: () => void) {
  const finish = useEffectEvent(onDone)
  useEffect(() => {
    if (!isDue) return
    view.current?.clearWebviewLocalStorage()
    const timer = setTimeout(() => finish(), LONG_ENOUGH_TO_LOAD)
    return () => clearTimeout(timer)
  }, [isDue, view])
}
