import type {ContentPackageRecord, PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import type {EPublicationType} from '#/catalogue/publication-words'
import {mapOf, plain, type Read, record, text} from '#/core/lenient-schema'

const asText = (value: unknown) => String(plain(value) ?? '')

/** Components expect strings in these fields. An invalid value must not break the whole screen. */
export const readPublication = record<PublicationRecord>({
  publicationName: asText,
  publicationType: asText as Read<EPublicationType>,
  publicationTitleFormat: text as Read<PublicationRecord['publicationTitleFormat']>,
})

function readIssue(value: unknown) {
  const issue = record<ContentPackageRecord>({publications: mapOf(readPublication)})(value)
  return issue?.publications && issue
}

/** Validates the persisted lists. */
export const readLists = mapOf(mapOf(readIssue))
