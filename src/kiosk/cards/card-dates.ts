import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import {formatDateWithLocale, getDateFromIsoString} from '#/i18n/dates'

export const capitalizeFirstLetter = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

export const getFormattedDateWithCapitalizedFirstLetter = (date: Date, pattern?: string) =>
  formatDateWithLocale(date, pattern ?? '', /* capitalise */ true) ?? ''

/** Formats the publication date. The result doesn't depend on the device's time zone. */
export const formatPublicationDate = ({contentPackagePublicationDate}: PublicationRecord, pattern?: string) =>
  getFormattedDateWithCapitalizedFirstLetter(getDateFromIsoString(contentPackagePublicationDate), pattern)

/**
 * Returns the name and the date of an edition. Neither is sufficient alone: supplements have the same date as the newspaper, and
 * all issues of the newspaper have the same name.
 */
export const describeEdition = (publication: PublicationRecord) =>
  `${publication.publicationName} ${formatPublicationDate(publication, config.dateFormatting.mainPublicationDateFormat)}`
