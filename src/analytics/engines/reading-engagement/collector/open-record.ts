import {createUuid} from '#/platform/uuid'

import {normalisePercentage} from './time'
import type {Bundle, CollectorEvent, Page, Period, TimeLogRecord} from './time-log.types'

/**
 * Returns the reading period of an element (a page, an article or an edition) for a new record. `previousPeriods` contains the
 * element's periods in the previous record. A single period continues if it is still open. If there are several, the new period
 * keeps the start time of the first one, but gets a new id.
 */
function openPeriod(time: string, previousPeriods: Period[]): Period {
  const [firstPeriod] = previousPeriods
  const isContinued = firstPeriod && !firstPeriod.isClosed
  const isSamePeriod = isContinued && previousPeriods.length === 1
  return {
    readingStartTime: isContinued ? firstPeriod.readingStartTime : time,
    isClosed: false,
    sequenceID: isSamePeriod ? firstPeriod.sequenceID + 1 : 1,
    elementTimeLogID: isSamePeriod ? firstPeriod.elementTimeLogID : createUuid(),
  }
}

const openSharedPeriod = <Element extends {percentageInView: number}>(
  element: Element,
  time: string,
  previousPeriods: Period[],
) => ({
  ...element,
  percentageInView: normalisePercentage(element.percentageInView),
  ...openPeriod(time, previousPeriods),
})

function openPage(page: Page, time: string, previousPages: (Page<Period> & Period)[]): Page<Period> & Period {
  const samePreviousPages = previousPages.filter(({pageReference}) => pageReference === page.pageReference)
  const articles = page.articles.map(article => {
    const previousArticles =
      samePreviousPages[0]?.articles.filter(({articleReference}) => articleReference === article.articleReference) ?? []
    const openedArticle = openSharedPeriod(article, time, previousArticles)
    // If the previous record contains the page several times, its articles get new ids, as the page itself does.
    return samePreviousPages.length > 1 ? {...openedArticle, elementTimeLogID: createUuid(), sequenceID: 1} : openedArticle
  })
  return {...openSharedPeriod(page, time, samePreviousPages), articles}
}

function openBundle(bundle: Bundle, time: string, previousBundle?: (Bundle<Period> & Period) | null): Bundle<Period> & Period {
  const {publication} = bundle
  const previousPublication = previousBundle?.publication
  return {
    ...bundle,
    ...openPeriod(time, previousBundle ? [previousBundle] : []),
    publication: {
      ...publication,
      ...openPeriod(time, previousPublication ? [previousPublication] : []),
      pages: publication.pages.map(page => openPage(page, time, previousPublication?.pages ?? [])),
    },
  }
}

/** Opens the record of a new view. Pages and articles that were already visible continue their periods. */
export function openRecord(event: CollectorEvent, time: string, previousRecord?: TimeLogRecord): TimeLogRecord {
  const isSessionContinued = previousRecord && !previousRecord.isClosed
  const {bundle} = event.eventData
  return {
    ...event,
    eventData: {...event.eventData, bundle: bundle && openBundle(bundle, time, previousRecord?.eventData.bundle)},
    eventID: createUuid(),
    eventTime: time,
    readingSessionStartTime: isSessionContinued ? previousRecord.readingSessionStartTime : time,
    isClosed: false,
    readingSessionID: isSessionContinued ? previousRecord.readingSessionID : createUuid(),
    sequenceID: isSessionContinued ? previousRecord.sequenceID + 1 : 1,
  }
}
