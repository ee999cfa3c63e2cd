import {type RefObject, useEffect} from 'react'

import {type FocusPlace, rememberPlace} from './focus-place'
import {hasPointed} from './pointed'
import {isFocusFree, makeFocusable} from './use-opening-focus'

let last: FocusPlace | undefined
addEventListener('focusin', ({target}) => void (last = rememberPlace(target as HTMLElement)))

function inherit(heir: HTMLElement | null) {
  const isInPlace = last && !last.element.isConnected && last.around.find(({part}) => part.isConnected)?.part.contains(heir)
  if (!heir || !isInPlace || !isFocusFree()) return
  const target = heir.tabIndex < 0 ? makeFocusable(heir) : heir
  target.focus({preventScroll: true})
}

/** A whole screen may have gone with the control: who comes back to the one below finds his own place there first. */
const UNTIL_BACK = 100

/**
 * A control that goes when it is pressed takes the focus with it: what appears in its place takes it over. Who pressed with mouse
 * or finger would press that as well when he scrolls on with the space bar.
 */
export function useInheritedFocus(part: RefObject<unknown>) {
  useEffect(() => {
    if (hasPointed()) return
    const timer = setTimeout(() => inherit(part.current as HTMLElement | null), UNTIL_BACK)
    return () => clearTimeout(timer)
  }, [part])
}
