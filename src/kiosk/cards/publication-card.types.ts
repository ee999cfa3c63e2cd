import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import type {PublicationCardType} from '#/core/config/groups/publication-card'

/** An edition with the data that its card needs. `publicationIndex`, `publicationCount` and `segment` are for analytics. */
export interface ShownPublication extends PublicationRecord {
  /** True if another edition in the same segment has the same date. The card must then show the name. */
  duplicateDate?: boolean
  publicationIndex?: number
  publicationCount?: number
  segment?: string
}

export interface PublicationCardProps {
  cardType: PublicationCardType
  publication: ShownPublication
  width: number
  /** Aspect ratio (width / height) of the cover. Defaults to `publicationCard.aspectRatio`. */
  thumbnailAspectRatio?: number
  /** If true, a press selects the edition for deletion instead of opening it. */
  selectMode?: boolean
  selected?: boolean
  onSelected?: (publication: PublicationRecord) => void
  /** Part of the image URI: a new value reloads the cover, even if its path stays the same. */
  invalidateThumbnailCache?: string
}
