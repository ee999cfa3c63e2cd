import {useEffect, useEffectEvent, useRef} from 'react'

import {useIsFocused} from './screen-life'

/** Nothing has the focus, or something that can't be reached any more: the browser notices that only later. */
export function isFocusFree() {
  const {activeElement: element, body} = document
  if (!element || element === body) return true
  // Safari before 17.4 can't tell.
  const isHidden = element.checkVisibility?.({visibilityProperty: true}) === false
  return isHidden || element.closest('[inert]') !== null
}

/** What is no control takes the focus when it is given to it, but no Tab key stops there. */
export function makeFocusable(element: HTMLElement) {
  element.tabIndex = -1
  Object.assign(element.style, {outline: 'none', boxShadow: 'none'})
  return element
}

/**
 * In a browser a screen would open in silence for who can't see it: what `find` finds takes the focus, unless something
 * else has it. Who comes back to a screen is where he left it.
 */
export function useOpeningFocus(find: () => HTMLElement | null | undefined) {
  const isFocused = useIsFocused()
  const last = useRef<HTMLElement>(null)
  const takeFocus = useEffectEvent(() => {
    if (!isFocusFree()) return
    const target = last.current?.isConnected ? last.current : find()
    target?.focus({preventScroll: true})
  })
  useEffect(() => {
    if (!isFocused) return
    takeFocus()
    const remember = ({target}: FocusEvent) => void (last.current = target as HTMLElement)
    document.addEventListener('focusin', remember)
    return () => document.removeEventListener('focusin', remember)
  }, [isFocused])
}
