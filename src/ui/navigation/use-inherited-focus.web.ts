import {type RefObject, useEffect} from 'react'

import {isFocusFree, makeFocusable} from './use-opening-focus'

/** What had the focus last, and all that it lay in. */
let [last, ...around]: Element[] = []

function remember({target}: FocusEvent) {
  around = []
  last = target as Element
  for (let holder = last.parentElement; holder; holder = holder.parentElement) around.push(holder)
}

addEventListener('focusin', remember)

function inherit(heir: HTMLElement | null) {
  const isInPlace = last && !last.isConnected && around.find(({isConnected}) => isConnected)?.contains(heir)
  if (!heir || !isInPlace || !isFocusFree()) return
  const target = heir.tabIndex < 0 ? makeFocusable(heir) : heir
  target.focus({preventScroll: true})
}

/** A whole screen may have gone with the control: who comes back to the one below finds his own place there first. */
const UNTIL_BACK = 100

/** A control that goes when it is pressed takes the focus with it: what appears in its place takes it over. */
export function useInheritedFocus(part: RefObject<unknown>) {
  useEffect(() => {
    const timer = setTimeout(() => inherit(part.current as HTMLElement | null), UNTIL_BACK)
    return () => clearTimeout(timer)
  }, [part])
}
