import type {RefObject} from 'react'

import {makeFocusable, useInitialFocus} from './use-initial-focus'

function findHeading(container: HTMLElement | null) {
  const heading = container?.querySelector('h1') ?? (container?.hasAttribute('aria-label') ? container : undefined)
  return heading && makeFocusable(heading)
}

/**
 * When a screen opens, moves the focus to the heading inside `container`, or to `container` itself if it has a label but no
 * heading.
 */
export const useHeadingFocus = (container: RefObject<unknown>) =>
  useInitialFocus(() => findHeading(container.current as HTMLElement | null))
