import {NavigationContext} from '@react-navigation/native'
import {useContext, useEffect, useEffectEvent, useRef} from 'react'

import {findInPlace, findScrolledPart, type FocusPlace, isReachable, rememberPlace} from './focus-place'
import {hasPointed} from './pointed'
import {useIsFocused} from './screen-life'

/** Nothing has the focus, or something that can't be reached any more. */
export function isFocusFree() {
  const {activeElement: element, body} = document
  return !element || element === body || !isReachable(element)
}

/** What is no control takes the focus when it is given to it, but no Tab key stops there. */
export function makeFocusable(element: HTMLElement) {
  element.tabIndex = -1
  Object.assign(element.style, {outline: 'none', boxShadow: 'none'})
  return element
}

/** Orca says nothing of a focus that moves while the place that it leaves is going. */
const UNTIL_GONE = 50
/** What comes in the place of a control that has gone may take the focus by itself. */
const UNTIL_TAKEN = 300

function findAgain(place: FocusPlace, heading: HTMLElement | null | undefined) {
  if (!hasPointed()) return findInPlace(place, heading)
  const scrolled = findScrolledPart(place)
  return scrolled ? makeFocusable(scrolled) : heading
}

/**
 * In a browser a screen would open in silence for who can't see it: what `find` finds takes the focus, unless something
 * else has it. Who comes back to a screen is where he left it. A control that goes when it is pressed takes the focus with it:
 * the next one beside its place has it then. Who goes by mouse or finger would press such a control as soon as he scrolls on with
 * the space bar: for him none has it, but he comes back to what he can scroll.
 */
export function useOpeningFocus(find: () => HTMLElement | null | undefined) {
  const screen = useContext(NavigationContext)
  const isFocused = useIsFocused()
  const last = useRef<FocusPlace>(undefined)
  const takeFocus = useEffectEvent(() => {
    if (!isFocusFree()) return
    const target = last.current ? findAgain(last.current, find()) : find()
    target?.focus({preventScroll: true})
  })
  useEffect(() => {
    if (!isFocused) return
    let timer = setTimeout(() => takeFocus(), UNTIL_GONE)
    // The next screen takes the focus before this one hears that it is covered.
    const isStillShown = () => screen?.isFocused() ?? true
    const passOn = (isPointed: boolean) => {
      if (!isStillShown()) return
      if (isPointed) last.current = undefined
      else takeFocus()
    }
    const sizes = new ResizeObserver(([entry]) => {
      clearTimeout(timer)
      if (!isReachable(entry!.target)) timer = setTimeout(passOn, UNTIL_TAKEN, hasPointed())
    })
    const remember = ({target}: FocusEvent) => {
      if (!isStillShown()) return
      last.current = rememberPlace(target as HTMLElement)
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
