import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {config} from '#/core/config/config'
import {formatDateWithLocale, getDateFromIsoString} from '#/i18n/dates'

export const capitalizeFirstLetter = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

const getFormatDateWithLocale = (date: Date, pattern?: string, capitalise = false) =>
  pattern ? formatDateWithLocale(date, pattern, capitalise) : ''

export const getFormattedDateWithCapitalizedFirstLetter = (date: Date, pattern?: string) =>
  capitalizeFirstLetter(getFormatDateWithLocale(date, pattern) ?? '')

/** The calendar day, whatever the time zone. */
export const formatPublicationDate = ({contentPackagePublicationDate}: PublicationRecord, pattern?: string) =>
  getFormattedDateWithCapitalizedFirstLetter(getDateFromIsoString(contentPackagePublicationDate), pattern)

/** Its name and day: supplements of one day have different names, editions of one name different days. */
export const describeEdition = (publication: PublicationRecord) =>
  `${publication.publicationName} ${formatPublicationDate(publication, config.dateFormatting.mainPublicationDateFormat)}`
