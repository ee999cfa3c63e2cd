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
 * The press may have closed the whole screen. Then the screen below needs this time, in milliseconds, to restore its own focus.
 */
const UNTIL_BACK = 100

/**
 * A control that is removed when it is pressed loses the focus. This moves the focus to the element that replaces it. It does
 * nothing after a press by mouse or finger: the space bar would then press the new element instead of scrolling.
 */
export function useReplacementFocus(part: RefObject<unknown>) {
  useEffect(() => {
    if (isUsingPointer()) return
    const timer = setTimeout(() => inherit(part.current as HTMLElement | null), UNTIL_BACK)
    return () => clearTimeout(timer)
  }, [part])
}
