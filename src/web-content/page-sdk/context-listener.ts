import type {WebviewContext} from '#/web-content/page-context/page-context.types'

import {EVENT} from './page-globals'

const LISTENABLE_SLICES = ['settings', 'user', 'audioPlayer', 'isVisible', 'safeAreaInsets'] as const
type Slice = (typeof LISTENABLE_SLICES)[number]

/** Calls `callback` whenever the app changes this part of the context. Returns a function that removes the listener. */
export const addListener = <Name extends Slice>(slice: Name, callback: (value: WebviewContext[Name]) => void) => {
  let previous = window.OrbelAppSDK.context
  const listen = (event: Event) => {
    if (!callback) return console.error('OrbelAppSDK - Listener called but no callback was provided.')
    if (!LISTENABLE_SLICES.includes(slice)) return console.error('OrbelAppSDK - Listener called with an invalid type.')
    const next = (event as CustomEvent<{payload: WebviewContext}>).detail.payload
    if (JSON.stringify(previous[slice]) === JSON.stringify(next[slice])) return
    previous = next
    callback(next[slice])
  }
  window.addEventListener(EVENT.context, listen)
  return () => window.removeEventListener(EVENT.context, listen)
}
