import {listOf, stringOrNumber, record, text} from '#/core/lenient-schema'

import type {ExternalCard, ExternalCardList, ExternalCardListsReply, ExternalLinkedContent} from './card-list.types'

const imageSchema = record<{url?: string}>({url: text})

/** For some of these fields, the backend may also send numbers. */
const commonFields = {
  type: text,
  superTitle: stringOrNumber,
  title: stringOrNumber,
  subTitle: stringOrNumber,
}

const linkedContentSchema = record<ExternalLinkedContent>({
  type: text,
  url: text,
  publicationId: record(),
  credentials: listOf(record()),
})

const cardSchema = record<ExternalCard>({
  ...commonFields,
  // A number is a timestamp.
  date: stringOrNumber,
  dateFormat: text,
  preview: imageSchema,
  backgroundColor: text,
  linkedContent: linkedContentSchema,
})

const cardListSchema = record<ExternalCardList>({
  ...commonFields,
  alignment: text,
  description: stringOrNumber,
  headerImage: imageSchema,
  cards: listOf(cardSchema),
})

/** Removes invalid parts of the response. Throws if it has no card lists at all. */
export function parseCardLists(response: unknown) {
  const cardLists = record<ExternalCardListsReply>({data: listOf(cardListSchema)})(response)
  if (!cardLists) throw new Error('The response contains no card lists')
  return cardLists
}
