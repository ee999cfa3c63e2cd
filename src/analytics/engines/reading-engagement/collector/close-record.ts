import type {CollectorConfig} from './collector-config'
import {getDeltaTime, normalisePercentage} from './time'
import type {LastTimeLogs, Period, TimeLogRecord} from './time-log.types'

type Shared = Period & {percentageInView: number}

export const hasSessionTimedOut = ({eventTime}: TimeLogRecord, time: string, config: CollectorConfig) =>
  getDeltaTime(eventTime, time) >= config.SESSION_TIMEOUT

/**
 * Closes a record: adds the time since it was opened to the reading session and to each visible edition, page and article. After
 * a session timeout, no time is added, because the user was away.
 */
export function setReadingEndTimeAndTimeLog(
  record: TimeLogRecord,
  lastTimeLogs: LastTimeLogs,
  time: string,
  config: CollectorConfig,
): TimeLogRecord {
  const endTime = hasSessionTimedOut(record, time, config) ? record.eventTime : time
  const recordSeconds = getDeltaTime(record.eventTime, endTime)
  const previousTimeLogs = new Map(lastTimeLogs.map(({elementTimeLogID, timeLog}) => [elementTimeLogID, timeLog]))

  const closePeriod = <Element extends Period>(element: Element, maxSeconds: number) => ({
    ...element,
    readingEndTime: endTime,
    timeLog: Math.min(getDeltaTime(element.readingStartTime, endTime), maxSeconds),
  })
  /**
   * Pages and articles that are visible together share the reading time: a page that fills 40 % of the view gets 40 % of the
   * time.
   */
  const closeSharedPeriod = <Element extends Shared>(element: Element, maxSeconds: number) => {
    const addedSeconds = (recordSeconds * normalisePercentage(element.percentageInView)) / 100
    return {
      ...element,
      readingEndTime: endTime,
      timeLog: Math.min((previousTimeLogs.get(element.elementTimeLogID) ?? 0) + addedSeconds, maxSeconds),
    }
  }

  const {bundle} = record.eventData
  const closedBundle = bundle && {
    ...closePeriod(bundle, config.BUNDLE_TIMEOUT),
    publication: {
      ...closePeriod(bundle.publication, config.PUBLICATION_TIMEOUT),
      pages: bundle.publication.pages.map(page => ({
        ...closeSharedPeriod(page, config.PAGE_TIMEOUT),
        articles: page.articles.map(article => closeSharedPeriod(article, config.ARTICLE_TIMEOUT)),
      })),
    },
  }
  return {
    ...record,
    readingSessionEndTime: endTime,
    timeLog: getDeltaTime(record.readingSessionStartTime, endTime),
    eventData: {...record.eventData, bundle: closedBundle},
  }
}

export const getTimeLogs = ({eventData}: TimeLogRecord): LastTimeLogs =>
  (eventData.bundle?.publication.pages ?? [])
    .flatMap(page => [page, ...page.articles])
    .map(({elementTimeLogID, timeLog = 0}) => ({elementTimeLogID, timeLog}))
