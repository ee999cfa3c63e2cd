import {createUuid} from '#/platform/uuid'

import {normalisePercentage} from './time'
import type {Bundle, CollectorEvent, Page, Period, TimeLogRecord} from './time-log.types'

/**
 * Returns the reading period of an element (a page, an article or an edition) for a new record. `before` contains the element's
 * periods in the previous record. A single period continues if it is still open. If there are several, the new period keeps the
 * start time of the first one, but gets a new id.
 */
function openPeriod(time: string, before: Period[]): Period {
  const [first] = before
  const goesOn = first && !first.isClosed
  const isSame = goesOn && before.length === 1
  return {
    readingStartTime: goesOn ? first.readingStartTime : time,
    isClosed: false,
    sequenceID: isSame ? first.sequenceID + 1 : 1,
    elementTimeLogID: isSame ? first.elementTimeLogID : createUuid(),
  }
}

const openShared = <Element extends {percentageInView: number}>(element: Element, time: string, before: Period[]) => ({
  ...element,
  percentageInView: normalisePercentage(element.percentageInView),
  ...openPeriod(time, before),
})

function openPage(page: Page, time: string, pages: (Page<Period> & Period)[]): Page<Period> & Period {
  const before = pages.filter(({pageReference}) => pageReference === page.pageReference)
  const articles = page.articles.map(article => {
    const earlier = before[0]?.articles.filter(({articleReference}) => articleReference === article.articleReference) ?? []
    const opened = openShared(article, time, earlier)
    return before.length > 1 ? {...opened, elementTimeLogID: createUuid(), sequenceID: 1} : opened
  })
  return {...openShared(page, time, before), articles}
}

function openBundle(bundle: Bundle, time: string, before?: (Bundle<Period> & Period) | null): Bundle<Period> & Period {
  const {publication} = bundle
  const earlier = before?.publication
  return {
    ...bundle,
    ...openPeriod(time, before ? [before] : []),
    publication: {
      ...publication,
      ...openPeriod(time, earlier ? [earlier] : []),
      pages: publication.pages.map(page => openPage(page, time, earlier?.pages ?? [])),
    },
  }
}

/** Opens the record of a new view. Pages and articles that were already visible continue their periods. */
export function openRecord(event: CollectorEvent, time: string, before?: TimeLogRecord): TimeLogRecord {
  const goesOn = before && !before.isClosed
  const {bundle} = event.eventData
  return {
    ...event,
    eventData: {...event.eventData, bundle: bundle && openBundle(bundle, time, before?.eventData.bundle)},
    eventID: createUuid(),
    eventTime: time,
    readingSessionStartTime: goesOn ? before.readingSessionStartTime : time,
    isClosed: false,
    readingSessionID: goesOn ? before.readingSessionID : createUuid(),
    sequenceID: goesOn ? before.sequenceID + 1 : 1,
  }
}
