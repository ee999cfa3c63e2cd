import {type RefObject, useEffect} from 'react'

import {isUsingPointer} from '#/platform/pointer-use'

import {type FocusPosition, getFocusPosition} from './focus-position'
import {isNothingFocused, makeFocusable} from './use-initial-focus'

let lastPosition: FocusPosition | undefined
addEventListener('focusin', ({target}) => void (lastPosition = getFocusPosition(target as HTMLElement)))

/** Moves the focus to an element if it is in the place of the last focused control, which was removed. */
function focusReplacement(replacement: HTMLElement | null) {
  const wasControlRemoved = lastPosition && !lastPosition.element.isConnected
  if (!replacement || !wasControlRemoved || !isNothingFocused()) return
  const remainingAncestor = lastPosition?.ancestors.find(({ancestor}) => ancestor.isConnected)?.ancestor
  if (!remainingAncestor?.contains(replacement)) return
  const target = replacement.tabIndex < 0 ? makeFocusable(replacement) : replacement
  target.focus({preventScroll: true})
}

/**
 * Milliseconds before the focus moves. If pressing the control has closed the whole screen, the screen below restores its own
 * focus within this time.
 */
const FOCUS_DELAY_MILLIS = 100

/**
 * Moves the focus to the element that replaces a pressed control, because a removed control loses the focus. Does nothing after a
 * press by mouse or finger, so that the space bar still scrolls the page instead of pressing the new element.
 */
export function useReplacementFocus(replacementRef: RefObject<unknown>) {
  useEffect(() => {
    if (isUsingPointer()) return
    const timer = setTimeout(() => focusReplacement(replacementRef.current as HTMLElement | null), FOCUS_DELAY_MILLIS)
    return () => clearTimeout(timer)
  }, [replacementRef])
}
