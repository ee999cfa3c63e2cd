import type {ContentPackageRecord, PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import type {EPublicationType} from '#/catalogue/publication-words'
import {mapOf, plain, type Read, record, text} from '#/core/lenient-schema'

const asText = (value: unknown) => String(plain(value) ?? '')

/** Cards and searches take these for texts: one that is none must not cost the reader the whole screen. */
export const readPublication = record<PublicationRecord>({
  publicationName: asText,
  publicationType: asText as Read<EPublicationType>,
  publicationTitleFormat: text as Read<PublicationRecord['publicationTitleFormat']>,
})

function readIssue(value: unknown) {
  const issue = record<ContentPackageRecord>({publications: mapOf(readPublication)})(value)
  return issue?.publications && issue
}

/** All lists as they were stored. */
export const readLists = mapOf(mapOf(readIssue))
