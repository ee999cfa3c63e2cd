import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {EContentPackageStatus, EPublicationType} from '#/catalogue/publication-words'
import type {EPublicationTitleFormat} from '#/core/config/reading-formats'

/** What an issue says of itself; its publications carry copies. Dates are ISO 8601. */
export interface ContentPackageFacts {
  /** After this moment the issue is removed from the device. */
  contentPackageExpirationDate: string
  contentPackagePublishTime: string
  /** The issue date, as cards show it. */
  contentPackagePublicationDate: string
  version: number | string
  publishStatus: EContentPackageStatus
  publicationTitleId?: number | string
  publicationTitlePosition?: number | string
}

/** One publication of an issue, and its identifier in one. */
export interface PublicationRecord extends PublicationIdentifier, ContentPackageFacts {
  publicationName: string
  publicationType: EPublicationType
  publicationTitleFormat: EPublicationTitleFormat
  /** The page whose preview is the cover. */
  thumbnailPublicationPageId: number | string
  promoted: boolean
  priority: number
  /** A supplement of an earlier issue stays among the current ones until then. */
  shelfDate: string | null
  /** False for a downloaded publication that left the list. */
  canBeShownOnKiosque?: boolean
}

/** One issue of the title: the main edition, its supplements, other reading formats. */
export interface ContentPackageRecord extends ContentPackageFacts {
  contentPackageId: string
  publications: Record<string, PublicationRecord>
}

/** One publication list, by content package id. */
export type ContentPackages = Record<string, ContentPackageRecord>
/** All known publication lists, by download token. */
export type PublicationLists = Record<string, ContentPackages>
