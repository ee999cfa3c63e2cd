import type {RefObject} from 'react'

import {makeFocusable, useInitialFocus} from './use-initial-focus'

function findHeading(part: HTMLElement | null) {
  const heading = part?.querySelector('h1') ?? (part?.hasAttribute('aria-label') ? part : undefined)
  return heading && makeFocusable(heading)
}

/** Moves the focus to the heading of a new screen, or to the element itself if it has a label but no heading. */
export const useHeadingFocus = (part: RefObject<unknown>) =>
  useInitialFocus(() => findHeading(part.current as HTMLElement | null))
