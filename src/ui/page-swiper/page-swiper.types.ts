import type {ReactElement} from 'react'

export interface PageSwiperProps {
  /** One element per page, each with its own key. Only pages near the current one are rendered. */
  children: ReactElement[]
  /** The page to show. A new value jumps there without an animation. */
  index: number
  /** Called when the pager stops at another page, after a swipe or a new `index`. */
  onIndexChange: (index: number) => void
  /** How many pages are rendered in advance on each side. */
  numberOfPreLoadingPages: number
  /**
   * For pages that render fast, such as images. The next page becomes current after half a swipe, so that its neighbour is ready
   * for another swipe.
   */
  arePagesQuickToRender?: boolean
  /** Disables swipes and arrow keys. */
  isLocked?: boolean
  /** Label of the pager for screen readers, for example the current position. */
  label: string
  /** Returns the name of a page for screen readers. */
  getPageLabel: (index: number) => string
}

/** Limits an index to the existing pages. */
export const clampIndex = (index: number, count: number) => Math.max(0, Math.min(index, count - 1))
