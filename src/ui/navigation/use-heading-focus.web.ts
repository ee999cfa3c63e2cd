import type {RefObject} from 'react'

import {makeFocusable, useInitialFocus} from './use-initial-focus'

function findHeading(part: HTMLElement | null) {
  const heading = part?.querySelector('h1') ?? (part?.hasAttribute('aria-label') ? part : undefined)
  return heading && makeFocusable(heading)
}

/** When a screen opens, moves the focus to the heading inside `part`, or to `part` itself if it has a label but no heading. */
export const useHeadingFocus = (part: RefObject<unknown>) =>
  useInitialFocus(() => findHeading(part.current as HTMLElement | null))
