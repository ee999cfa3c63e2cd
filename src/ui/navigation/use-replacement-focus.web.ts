import {type RefObject, useEffect} from 'react'

import {type FocusPosition, getFocusPosition} from './focus-position'
import {isUsingPointer} from './pointer-use'
import {isNothingFocused, makeFocusable} from './use-initial-focus'

let last: FocusPosition | undefined
addEventListener('focusin', ({target}) => void (last = getFocusPosition(target as HTMLElement)))

function inherit(heir: HTMLElement | null) {
  const isInPlace = last && !last.element.isConnected && last.around.find(({part}) => part.isConnected)?.part.contains(heir)
  if (!heir || !isInPlace || !isNothingFocused()) return
  const target = heir.tabIndex < 0 ? makeFocusable(heir) : heir
  target.focus({preventScroll: true})
}

/**
 * Milliseconds before the focus moves. If pressing the control has closed the whole screen, the screen below restores its own
 * focus within this time.
 */
const UNTIL_BACK = 100

/**
 * Moves the focus to the element that replaces a pressed control, because a removed control loses the focus. Does nothing after a
 * press by mouse or finger, so that the space bar still scrolls the page instead of pressing the new element.
 */
export function useReplacementFocus(part: RefObject<unknown>) {
  useEffect(() => {
    if (isUsingPointer()) return
    const timer = setTimeout(() => inherit(part.current as HTMLElement | null), UNTIL_BACK)
    return () => clearTimeout(timer)
  }, [part])
}
