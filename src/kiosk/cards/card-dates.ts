import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import {formatDateWithLocale, getDateFromIsoString} from '#/i18n/dates'

export const capitalizeFirstLetter = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

export const getFormattedDateWithCapitalizedFirstLetter = (date: Date, pattern?: string) =>
  formatDateWithLocale(date, pattern ?? '', true) ?? ''

/** The calendar day, whatever the time zone. */
export const formatPublicationDate = ({contentPackagePublicationDate}: PublicationRecord, pattern?: string) =>
  getFormattedDateWithCapitalizedFirstLetter(getDateFromIsoString(contentPackagePublicationDate), pattern)

/** Its name and day: supplements of one day have different names, editions of one name different days. */
export const describeEdition = (publication: PublicationRecord) =>
  `${publication.publicationName} ${formatPublicationDate(publication, config.dateFormatting.mainPublicationDateFormat)}`
