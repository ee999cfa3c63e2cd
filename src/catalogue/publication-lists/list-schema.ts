import type {EPublicationType} from '#/catalogue/publication-enums'
import type {ContentPackageRecord, PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {mapOf, stringOrNumber, type Parse, record, text} from '#/core/lenient-schema'

const parseText = (value: unknown) => String(stringOrNumber(value) ?? '')

/** Converts these fields to strings, because a value of another type would break the whole screen. */
export const readPublication = record<PublicationRecord>({
  publicationName: parseText,
  publicationType: parseText as Parse<EPublicationType>,
  publicationTitleFormat: text as Parse<PublicationRecord['publicationTitleFormat']>,
})

function readIssue(value: unknown) {
  const issue = record<ContentPackageRecord>({publications: mapOf(readPublication)})(value)
  return issue?.publications && issue
}

/** Validates the persisted lists. */
export const readLists = mapOf(mapOf(readIssue))
