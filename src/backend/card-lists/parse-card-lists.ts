import {listOf, stringOrNumber, record, text} from '#/core/lenient-schema'

import type {ExternalCard, ExternalCardList, ExternalCardListsReply, ExternalLinkedContent} from './card-list.types'

const imageSchema = record<{url?: string}>({url: text})

/** The values of `stringOrNumber` may be numbers in spite of their type. They aren't converted. */
const commonFields = {
  type: text,
  superTitle: stringOrNumber<string>,
  title: stringOrNumber<string>,
  subTitle: stringOrNumber<string>,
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
  date: stringOrNumber<string>,
  dateFormat: text,
  preview: imageSchema,
  backgroundColor: text,
  linkedContent: linkedContentSchema,
})

const cardListSchema = record<ExternalCardList>({
  ...commonFields,
  alignment: text,
  description: stringOrNumber<string>,
  headerImage: imageSchema,
  cards: listOf(cardSchema),
})

/** Removes invalid parts of the response. Throws if it has no card lists at all. */
export function parseCardLists(response: unknown) {
  const cardLists = record<ExternalCardListsReply>({data: listOf(cardListSchema)})(response)
  if (!cardLists) throw new Error('The response contains no card lists')
  return cardLists
}
