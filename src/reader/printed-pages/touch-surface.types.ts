import type {ReactNode} from 'react'

import type {PageStory} from './printed-pages.types'
import type {PageMotion} from './use-page-motion'

export type GestureCommands = PageMotion['commands']

export type TouchSurfaceProps = {
  commands: GestureCommands
  isZoomed: boolean
  /** Receives the position in points from the top left corner of the surface. */
  onTap: (x: number, y: number) => void
  /** Called for keyboards and screen readers, which can't point at a position on the page. */
  onActivate: () => void
  onFirst: () => void
  onLast: () => void
  /** Screen reader text, such as "Page 3 of 24". */
  label: string
  stories: PageStory[]
  /** Screen reader texts for the neighbouring pages, if there are any. */
  previous?: string
  next?: string
  children: ReactNode
}

/** `maxDelay`: maximum time between two taps in milliseconds. `maxDistance`: maximum distance between them in points. */
export const DOUBLE_TAP = {maxDelay: 240, maxDistance: 40}
