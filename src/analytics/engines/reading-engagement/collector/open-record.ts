import {createUuid} from '#/platform/uuid'

import {normalisePercentage} from './time'
import type {Bundle, CollectorEvent, Page, Period, TimeLogRecord} from './time-log.types'

/**
 * Returns the data about the reading period of a page, an article or an edition: the time during which it is visible without
 * interruption. The period in the previous record continues if it is still open. It only keeps its id if `isSameElement` is true.
 */
function startOrContinuePeriod(time: string, previousPeriod?: Period | null, isSameElement = true): Period {
  const isContinued = previousPeriod && !previousPeriod.isClosed
  const keepsId = isContinued && isSameElement
  return {
    readingStartTime: isContinued ? previousPeriod.readingStartTime : time,
    isClosed: false,
    sequenceID: keepsId ? previousPeriod.sequenceID + 1 : 1,
    elementTimeLogID: keepsId ? previousPeriod.elementTimeLogID : createUuid(),
  }
}

/** Adds reading periods to a page and its articles. */
function addPeriodsToPage(page: Page, time: string, previousPages: (Page<Period> & Period)[]): Page<Period> & Period {
  const matchingPages = previousPages.filter(({pageReference}) => pageReference === page.pageReference)
  // Pages and articles without a reference all look the same, so several may match. It is then unknown which one was visible
  // before.
  const isSamePage = matchingPages.length === 1
  const articles = page.articles.map(article => {
    const matchingArticles =
      matchingPages[0]?.articles.filter(({articleReference}) => articleReference === article.articleReference) ?? []
    const isSameArticle = isSamePage && matchingArticles.length === 1
    return {
      ...article,
      percentageInView: normalisePercentage(article.percentageInView),
      ...startOrContinuePeriod(time, matchingArticles[0], isSameArticle),
    }
  })
  return {
    ...page,
    percentageInView: normalisePercentage(page.percentageInView),
    ...startOrContinuePeriod(time, matchingPages[0], isSamePage),
    articles,
  }
}

/** Adds reading periods to an edition, its pages and its articles. */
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

/**
 * Opens the record of a new view. Pages and articles that were already visible continue their reading periods. If the previous
 * record is closed, all its periods have ended, so new ones start.
 */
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
