import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import type {PublicationCardType} from '#/core/config/groups/publication-card'

/** An edition as a slider or an archive segment hands it to its card; the last three go into the reports of the card. */
export interface ShownPublication extends PublicationRecord {
  /** The same segment holds another edition of this day, so the card must name it. */
  duplicateDate?: boolean
  publicationIndex?: number
  publicationCount?: number
  segment?: string
}

export interface PublicationCardProps {
  cardType: PublicationCardType
  publication: ShownPublication
  width: number
  /** Width over height of the cover, else `publicationCard.aspectRatio`. */
  thumbnailAspectRatio?: number
  /** A press selects the edition for removal instead of opening it. */
  selectMode?: boolean
  selected?: boolean
  onSelected?: (publication: PublicationRecord) => void
  /** Another text makes the cover load anew. */
  invalidateThumbnailCache?: string
}
