import type {EBorder} from '#/reader/sections/cards/card-borders'

/** Props of all page cards. */
export interface PageCardProps {
  width: number
  height: number
  /** Whether this is the current page of the reader. */
  isSelected: boolean
  pageNb: number
  totalNbPages: number
  /** The topic of the page, read out by screen readers. */
  subject?: string
  onCardPressed: (pageIndex: number) => void
  borderType?: EBorder
}
