import type {RefObject} from 'react'

import {makeFocusable, useOpeningFocus} from './use-opening-focus'

function findHeading(part: HTMLElement | null) {
  const heading = part?.querySelector('h1') ?? (part?.hasAttribute('aria-label') ? part : undefined)
  return heading && makeFocusable(heading)
}

/** The heading of a new screen takes the focus, or without one what has a name itself. */
export const useHeadingFocus = (part: RefObject<unknown>) =>
  useOpeningFocus(() => findHeading(part.current as HTMLElement | null))
