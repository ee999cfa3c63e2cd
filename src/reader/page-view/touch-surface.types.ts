import type {ReactNode} from 'react'

import type {PageStory} from './page-view.types'
import type {PageMotion} from './use-page-motion'

export type HandCommands = PageMotion['commands']

export type TouchSurfaceProps = {
  commands: HandCommands
  /** In points from the surface's top left corner. */
  onTap: (x: number, y: number) => void
  /** Keyboards and screen readers have no finger to point with. */
  onActivate: () => void
  onFirst: () => void
  onLast: () => void
  /** Said by screen readers, such as "Page 3 of 24". */
  label: string
  stories: PageStory[]
  /** The same of the pages beside, where there are any. */
  previous?: string
  next?: string
  children: ReactNode
}

/** How long a tap waits for a second one, and how near that has to be. */
export const DOUBLE_TAP = {wait: 240, reach: 40}
