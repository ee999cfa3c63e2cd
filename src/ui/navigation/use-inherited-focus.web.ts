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

/** A control that goes when it is pressed takes the focus with it: what appears in its place takes it over. */
export function useInheritedFocus(part: RefObject<unknown>) {
  useEffect(() => {
    const heir = part.current as HTMLElement | null
    const isInPlace = last && !last.isConnected && around.find(({isConnected}) => isConnected)?.contains(heir)
    if (!heir || !isInPlace || !isFocusFree()) return
    const target = heir.tabIndex < 0 ? makeFocusable(heir) : heir
    target.focus({preventScroll: true})
  }, [part])
}
