import type {ExternalCard} from '#/backend/card-lists/card-list.types'

export interface CardProps {
  card: ExternalCard
  openCard: () => void
  partOfGrid: boolean
  /** The first and the last card of a list draw lines around it. */
  isFirst: boolean
  isLast: boolean
}
