/*
 * Turns an untyped reply into typed card lists with schemas nested from the inside out: pictures
 * and linked content go into a card, cards into a list, and lists into the reply. The schemas are
 * constants that run at load time, so each must stand above the one that uses it.
 */
import {listOf, stringOrNumber, record, text} from '#/core/lenient-schema'

import type {ExternalCard, ExternalCardList, ExternalCardListsReply, ExternalLinkedContent} from './card-list.types'

const picture = record<{url?: string}>({url: text})

const texts = {type: text, superTitle: stringOrNumber<string>, title: stringOrNumber<string>, subTitle: stringOrNumber<string>}

const linkedContent = record<ExternalLinkedContent>({
  type: text,
  url: text,
  publicationId: record(),
  credentials: listOf(record()),
})

const card = record<ExternalCard>({
  ...texts,
  date: stringOrNumber<string>,
  dateFormat: text,
  preview: picture,
  backgroundColor: text,
  linkedContent,
})

const cardList = record<ExternalCardList>({
  ...texts,
  alignment: text,
  description: stringOrNumber<string>,
  headerImage: picture,
  cards: listOf(card),
})

/** Removes invalid parts of the response. Throws if it has no card lists at all. */
export function readCardLists(reply: unknown) {
  const lists = record<ExternalCardListsReply>({data: listOf(cardList)})(reply)
  if (!lists) throw new Error('The response contains no card lists')
  return lists
}
