import {NavigationContext} from '@react-navigation/native'
import {useContext, useEffect, useEffectEvent, useRef} from 'react'

import {findFocusTarget, findScrollContainer, type FocusPosition, isReachable, getFocusPosition} from './focus-position'
import {isUsingPointer} from './pointer-use'
import {useIsFocused} from './screen-lifecycle'

/** Whether no element has the focus, or only one that can't be reached any more. */
export function isNothingFocused() {
  const {activeElement: element, body} = document
  return !element || element === body || !isReachable(element)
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
const UNTIL_GONE = 50
/** Milliseconds to wait after a focused control was removed: the element that replaces it may take the focus itself. */
const UNTIL_TAKEN = 300

function findAgain(place: FocusPosition, heading: HTMLElement | null | undefined) {
  if (!isUsingPointer()) return findFocusTarget(place, heading)
  const scrolled = findScrollContainer(place)
  return scrolled ? makeFocusable(scrolled) : heading
}

/**
 * When a screen opens in a browser, moves the focus to the element that `find` returns, so that screen readers announce it. Does
 * nothing if another element has the focus.
 * - When the user returns to a screen, the focus returns to the element that had it.
 * - When a pressed control is removed, the next control near its position gets the focus.
 * - After a press by mouse or finger, the scroll container gets the focus instead, so that the space bar scrolls.
 */
export function useInitialFocus(find: () => HTMLElement | null | undefined) {
  const screen = useContext(NavigationContext)
  const isFocused = useIsFocused()
  const last = useRef<FocusPosition>(undefined)
  const takeFocus = useEffectEvent(() => {
    if (!isNothingFocused()) return
    const target = last.current ? findAgain(last.current, find()) : find()
    target?.focus({preventScroll: true})
  })
  useEffect(() => {
    if (!isFocused) return
    let timer = setTimeout(() => takeFocus(), UNTIL_GONE)
    // Checks the navigation state directly, because the next screen takes the focus before this one receives its "blur" event.
    const isStillShown = () => screen?.isFocused() ?? true
    const passOn = (isPointed: boolean) => {
      if (!isStillShown()) return
      if (isPointed) last.current = undefined
      else takeFocus()
    }
    const sizes = new ResizeObserver(([entry]) => {
      clearTimeout(timer)
      if (!isReachable(entry!.target)) timer = setTimeout(passOn, UNTIL_TAKEN, isUsingPointer())
    })
    const remember = ({target}: FocusEvent) => {
      if (!isStillShown()) return
      last.current = getFocusPosition(target as HTMLElement)
      sizes.disconnect()
      sizes.observe(last.current.element)
    }
    document.addEventListener('focusin', remember)
    return () => {
      clearTimeout(timer)
      sizes.disconnect()
      document.removeEventListener('focusin', remember)
    }
  }, [isFocused, screen])
}
