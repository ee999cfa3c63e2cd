import type {ExternalCard} from '#/backend/card-lists/card-list.types'

export interface CardProps {
  card: ExternalCard
  openCard: () => void
  partOfGrid: boolean
  /** The position in the list determines which separator lines the card has. */
  isFirst: boolean
  isLast: boolean
}
