import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import {formatDateWithLocale, getDateFromIsoString} from '#/i18n/dates'

export const capitalizeFirstLetter = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

export const getFormattedDateWithCapitalizedFirstLetter = (date: Date, pattern?: string) =>
  formatDateWithLocale(date, pattern ?? '', true) ?? ''

/** Formats the calendar day of the issue, independent of the device's time zone. */
export const formatPublicationDate = ({contentPackagePublicationDate}: PublicationRecord, pattern?: string) =>
  getFormattedDateWithCapitalizedFirstLetter(getDateFromIsoString(contentPackagePublicationDate), pattern)

/**
 * Name and date. Both are needed: supplements have the same date as the newspaper, and issues of the newspaper have the same
 * name.
 */
export const describeEdition = (publication: PublicationRecord) =>
  `${publication.publicationName} ${formatPublicationDate(publication, config.dateFormatting.mainPublicationDateFormat)}`
