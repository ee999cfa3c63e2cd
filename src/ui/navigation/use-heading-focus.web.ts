import type {RefObject} from 'react'

import {useOpeningFocus} from './use-opening-focus'

/** A heading takes the focus when it is given to it, but no Tab key stops there. */
function makeFocusable(element: HTMLElement) {
  element.tabIndex = -1
  element.style.outline = 'none'
  return element
}

function findHeading(part: HTMLElement | null) {
  const heading = part?.querySelector('h1') ?? (part?.hasAttribute('aria-label') ? part : undefined)
  return heading && makeFocusable(heading)
}

/** The heading of a new screen takes the focus, or without one what has a name itself. */
export const useHeadingFocus = (part: RefObject<unknown>) =>
  useOpeningFocus(() => findHeading(part.current as HTMLElement | null))
