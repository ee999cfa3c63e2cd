import type {EBorder} from '#/reader/sections/cards/card-borders'

/** What the card of any page is given. */
export interface PageCardProps {
  width: number
  height: number
  /** The page that the reader was on. */
  isSelected: boolean
  pageNb: number
  totalNbPages: number
  /** What the page is about, for who can't see it. */
  subject?: string
  onCardPressed: (pageIndex: number) => void
  borderType?: EBorder
}
