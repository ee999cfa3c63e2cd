import {format} from 'date-fns/format'

import type {AnalyticsEventState} from '#/analytics/event-state'

import type {Dimensions} from './dimensions'
import {getPublication} from './received-event'

/** In the publisher's reports, the id of an edition consists of this prefix and its date. */
const DOCUMENT_ID_PREFIX = 'edition_E3yxm_'

/** Returns the dimensions that describe an edition by its date, or none if the date is invalid. */
export function getEditionContextData(date: Date): Dimensions {
  if (Number.isNaN(date.getTime())) return {}
  const editionDate = format(date, 'yyyy-MM-dd')
  return {
    editionDate,
    // Only compares the day of the month. This is wrong for older editions, but the publisher's reports have always used this
    // value.
    currentEdition: new Date().getDate() === date.getDate(),
    documentId: DOCUMENT_ID_PREFIX + editionDate,
  }
}

export const getEditionOfEvent = (state: AnalyticsEventState) =>
  getEditionContextData(new Date(getPublication(state)?.publicationDateTime ?? ''))
