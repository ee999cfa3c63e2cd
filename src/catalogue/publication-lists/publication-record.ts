import type {EContentPackageStatus, EPublicationType} from '#/catalogue/publication-enums'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {EPublicationTitleFormat} from '#/core/config/reading-formats'

/** The fields of a newspaper issue that are copied to each of its publications. Dates are in ISO 8601 format. */
export interface ContentPackageFields {
  /** After this date, the issue is deleted from the device. */
  contentPackageExpirationDate: string
  contentPackagePublishTime: string
  /** The issue date that cards show. */
  contentPackagePublicationDate: string
  version: number | string
  publishStatus: EContentPackageStatus
  publicationTitleId?: number | string
  /** Each newspaper or magazine of a publisher has its own number. */
  publicationTitlePosition?: number | string
}

/** A part of a newspaper issue: the main edition, a supplement, or one of these in another reading format. */
export interface PublicationRecord extends PublicationIdentifier, ContentPackageFields {
  publicationName: string
  publicationType: EPublicationType
  publicationTitleFormat: EPublicationTitleFormat
  /** The page whose preview is used as the cover. */
  thumbnailPublicationPageId: number | string
  promoted: boolean
  priority: number
  /** Until this date, the supplement is shown together with the supplements of the newest issue. */
  shelfDate: string | null
  /** False for a downloaded publication that is no longer in the list. */
  canBeShownOnKiosque?: boolean
}

/** An issue of the newspaper: the main edition, its supplements, and other reading formats. */
export interface ContentPackageRecord extends ContentPackageFields {
  contentPackageId: string
  publications: Record<string, PublicationRecord>
}

/** One publication list, by content package id. */
export type ContentPackages = Record<string, ContentPackageRecord>
/** All known publication lists, by download token. */
export type PublicationLists = Record<string, ContentPackages>
