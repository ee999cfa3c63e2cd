import type {ReactElement} from 'react'

export interface PageSwiperProps {
  /** One for each page, with a key of its own. Only those near the page on screen are drawn. */
  children: ReactElement[]
  /** The page to show. A new value moves there at once. */
  index: number
  /** Another page has come to rest, by a swipe or by a new `index`. */
  onIndexChange: (index: number) => void
  /** How many pages on each side are kept ready. */
  numberOfPreLoadingPages: number
  /** Like pictures. Half a turn makes the next one current, and the one behind it is there for a swipe that follows at once. */
  areLight?: boolean
  /** No swipe turns the page. */
  isLocked?: boolean
  /** Where one is in them. */
  label: string
  /** What a page is called by those who don't see it. */
  nameOf: (index: number) => string
}

/** An index that no page has shows the nearest one. */
export const clampIndex = (index: number, count: number) => Math.max(0, Math.min(index, count - 1))
