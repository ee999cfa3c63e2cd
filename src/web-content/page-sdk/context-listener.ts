import type {WebviewContext} from '#/web-content/page-context/page-context.types'

import {EVENT} from './page-globals'

const LISTENABLE_SLICES = ['settings', 'user', 'audioPlayer', 'isVisible', 'safeAreaInsets'] as const
type Slice = (typeof LISTENABLE_SLICES)[number]

/** Calls `callback` whenever the app changes this part of the context. Returns a function that removes the listener. */
export const addListener = <Name extends Slice>(slice: Name, callback: (value: WebviewContext[Name]) => void) => {
  let previousContext = window.OrbelAppSDK.context
  const handleUpdate = (event: Event) => {
    // Web pages may be written in plain JavaScript, so the arguments can be wrong in spite of their types.
    if (!callback) return console.error('OrbelAppSDK - Listener called but no callback was provided.')
    if (!LISTENABLE_SLICES.includes(slice)) return console.error('OrbelAppSDK - Listener called with an invalid type.')
    const nextContext = (event as CustomEvent<{payload: WebviewContext}>).detail.payload
    if (JSON.stringify(previousContext[slice]) === JSON.stringify(nextContext[slice])) return
    previousContext = nextContext
    callback(nextContext[slice])
  }
  window.addEventListener(EVENT.context, handleUpdate)
  return () => window.removeEventListener(EVENT.context, handleUpdate)
}
