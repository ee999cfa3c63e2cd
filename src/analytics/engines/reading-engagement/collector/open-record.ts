import {createUuid} from '#/platform/uuid'

import {normalisePercentage} from './time'
import type {Bundle, CollectorEvent, Page, Period, TimeLogRecord} from './time-log.types'

/**
 * Returns the data about the reading period of an element (a page, an article or an edition). This is the time during which the
 * element is visible without interruption. `previousPeriods` contains the element's period in the previous record, which continues
 * if it is still open. There are several if elements have no reference, because these can't be distinguished. The new period then
 * keeps the start time of the first one, but gets a new id.
 */
function startOrContinuePeriod(time: string, ...previousPeriods: (Period | null | undefined)[]): Period {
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

/** Adds the data about its reading period (the time during which it is visible) to a page or an article. */
const withReadingPeriod = <Element extends {percentageInView: number}>(
  element: Element,
  time: string,
  previousPeriods: Period[],
) => ({
  ...element,
  percentageInView: normalisePercentage(element.percentageInView),
  ...startOrContinuePeriod(time, ...previousPeriods),
})

/**
 * Adds their reading periods (the time during which they are visible) to a page and its articles. Periods in the previous record
 * continue.
 */
function addPeriodsToPage(page: Page, time: string, previousPages: (Page<Period> & Period)[]): Page<Period> & Period {
  const samePreviousPages = previousPages.filter(({pageReference}) => pageReference === page.pageReference)
  const articles = page.articles.map(article => {
    const previousArticles =
      samePreviousPages[0]?.articles.filter(({articleReference}) => articleReference === article.articleReference) ?? []
    const articleWithPeriod = withReadingPeriod(article, time, previousArticles)
    // Pages without a reference can't be distinguished. If there are several, their articles get new ids, as the pages themselves do.
    return samePreviousPages.length > 1
      ? {...articleWithPeriod, elementTimeLogID: createUuid(), sequenceID: 1}
      : articleWithPeriod
  })
  return {...withReadingPeriod(page, time, samePreviousPages), articles}
}

/**
 * Adds their reading periods (the time during which they are visible) to an edition, its pages and its articles. Periods in the
 * previous record continue.
 */
function addPeriodsToBundle(
  bundle: Bundle,
  time: string,
  previousBundle?: (Bundle<Period> & Period) | null,
): Bundle<Period> & Period {
  const {publication} = bundle
  const previousPublication = previousBundle?.publication
  return {
    ...bundle,
    ...startOrContinuePeriod(time, previousBundle),
    publication: {
      ...publication,
      ...startOrContinuePeriod(time, previousPublication),
      pages: publication.pages.map(page => addPeriodsToPage(page, time, previousPublication?.pages ?? [])),
    },
  }
}

/** Opens the record of a new view. Pages and articles that were already visible continue their periods. */
export function openRecord(event: CollectorEvent, time: string, previousRecord?: TimeLogRecord): TimeLogRecord {
  const isSessionContinued = previousRecord && !previousRecord.isClosed
  const {bundle} = event.eventData
  return {
    ...event,
    eventData: {...event.eventData, bundle: bundle && addPeriodsToBundle(bundle, time, previousRecord?.eventData.bundle)},
    eventID: createUuid(),
    eventTime: time,
    readingSessionStartTime: isSessionContinued ? previousRecord.readingSessionStartTime : time,
    isClosed: false,
    readingSessionID: isSessionContinued ? previousRecord.readingSessionID : createUuid(),
    sequenceID: isSessionContinued ? previousRecord.sequenceID + 1 : 1,
  }
}
