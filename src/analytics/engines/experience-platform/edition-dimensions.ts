import {format} from 'date-fns/format'

import type {AnalyticsEventState} from '#/analytics/event-state'

import type {Dimensions} from './dimensions'
import {getPublication} from './occurrence'

/** Returns an empty object for an invalid date. */
export function getEditionContextData(date: Date): Dimensions {
  if (Number.isNaN(date.getTime())) return {}
  const editionDate = format(date, 'yyyy-MM-dd')
  return {
    editionDate,
    // Compares only the day of the month, because the publisher's reports have always done so.
    currentEdition: new Date().getDate() === date.getDate(),
    documentId: `edition_E3yxm_${editionDate}`,
  }
}

export const getEditionOfEvent = (state: AnalyticsEventState) =>
  getEditionContextData(new Date(getPublication(state)?.publicationDateTime ?? ''))
