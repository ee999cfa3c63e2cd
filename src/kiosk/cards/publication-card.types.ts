import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import type {PublicationCardType} from '#/core/config/groups/publication-card'

/** An edition with the data that its card needs. The last three fields are for analytics. */
export interface ShownPublication extends PublicationRecord {
  /** The segment has another edition with the same date, so the card must show the name. */
  duplicateDate?: boolean
  publicationIndex?: number
  publicationCount?: number
  segment?: string
}

export interface PublicationCardProps {
  cardType: PublicationCardType
  publication: ShownPublication
  width: number
  /** Width divided by height of the cover. Defaults to `publicationCard.aspectRatio`. */
  thumbnailAspectRatio?: number
  /** A press selects the edition for deletion instead of opening it. */
  selectMode?: boolean
  selected?: boolean
  onSelected?: (publication: PublicationRecord) => void
  /** The cover is reloaded when this value changes. */
  invalidateThumbnailCache?: string
}
