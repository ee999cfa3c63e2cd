import {NavigationContext} from '@react-navigation/native'
import {useContext, useEffect, useEffectEvent, useRef} from 'react'

import {isUsingPointer} from '#/platform/pointer-use'

import {findFocusTarget, findScrollContainer, type FocusPosition, canHaveFocus, getFocusPosition} from './focus-position'
import {useIsFocused} from './screen-lifecycle'

/** Whether no element has the focus, or only one that is hidden or inert now. */
export function isNothingFocused() {
  const {activeElement: element, body} = document
  return !element || element === body || !canHaveFocus(element)
}

/** Makes an element focusable from code, but not with the Tab key. */
export function makeFocusable(element: HTMLElement) {
  element.tabIndex = -1
  Object.assign(element.style, {outline: 'none', boxShadow: 'none'})
  return element
}

/**
 * Milliseconds before the focus moves. The Orca screen reader doesn't announce the new element if the previous one is being
 * removed at the same time.
 */
const FOCUS_DELAY_MILLIS = 50
/** Milliseconds to wait after a focused control was removed: the element that replaces it may take the focus itself. */
const REPLACEMENT_DELAY_MILLIS = 300

function findTargetNear(lastPosition: FocusPosition, heading: HTMLElement | null | undefined, wasPointerUsed: boolean) {
  if (!wasPointerUsed) return findFocusTarget(lastPosition, heading)
  const scrollContainer = findScrollContainer(lastPosition)
  return scrollContainer ? makeFocusable(scrollContainer) : heading
}

/**
 * When a screen opens in a browser, moves the focus to the element that `findTarget` returns, so that screen readers announce it.
 * Does nothing if another element has the focus.
 * - When the user returns to a screen, the focus returns to the element that had it. If they use a mouse or a finger, the scroll
 *   container around this element gets the focus instead, so that the space bar scrolls.
 * - When a control with the focus is removed, the next control near its position gets the focus. After a press by mouse or
 *   finger, no element gets it.
 */
export function useInitialFocus(findTarget: () => HTMLElement | null | undefined) {
  const screen = useContext(NavigationContext)
  const isFocused = useIsFocused()
  const lastPosition = useRef<FocusPosition>(undefined)
  /** Whether the user has left the screen by mouse or finger. */
  const wasLeftByPointer = useRef(false)
  const moveFocus = useEffectEvent((wasPointerUsed: boolean) => {
    if (!isNothingFocused()) return
    const target = lastPosition.current ? findTargetNear(lastPosition.current, findTarget(), wasPointerUsed) : findTarget()
    target?.focus({preventScroll: true})
  })
  useEffect(() => {
    if (!isFocused) return
    let timer = setTimeout(() => moveFocus(wasLeftByPointer.current || isUsingPointer()), FOCUS_DELAY_MILLIS)
    // Checks the navigation state directly, because the next screen takes the focus before this one receives its "blur" event.
    const isScreenFocused = () => screen?.isFocused() ?? true
    const handleRemovedControl = (wasPointerUsed: boolean) => {
      if (!isScreenFocused()) return
      if (wasPointerUsed) lastPosition.current = undefined
      else moveFocus(/* wasPointerUsed */ false)
    }
    // Reports the removal of an element as well, because its size becomes 0.
    const resizeObserver = new ResizeObserver(([entry]) => {
      clearTimeout(timer)
      if (!canHaveFocus(entry!.target)) timer = setTimeout(handleRemovedControl, REPLACEMENT_DELAY_MILLIS, isUsingPointer())
    })
    const handleFocusIn = ({target}: FocusEvent) => {
      if (!isScreenFocused()) return
      lastPosition.current = getFocusPosition(target as HTMLElement)
      resizeObserver.disconnect()
      resizeObserver.observe(lastPosition.current.element)
    }
    document.addEventListener('focusin', handleFocusIn)
    return () => {
      wasLeftByPointer.current = isUsingPointer()
      clearTimeout(timer)
      resizeObserver.disconnect()
      document.removeEventListener('focusin', handleFocusIn)
    }
  }, [isFocused, screen])
}
