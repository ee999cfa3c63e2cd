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
  const end = hasSessionTimedOut(record, time, config) ? record.eventTime : time
  const length = getDeltaTime(record.eventTime, end)
  const earlier = new Map(lastTimeLogs.map(({elementTimeLogID, timeLog}) => [elementTimeLogID, timeLog]))

  const closeWhole = <Element extends Period>(element: Element, cap: number) => ({
    ...element,
    readingEndTime: end,
    timeLog: Math.min(getDeltaTime(element.readingStartTime, end), cap),
  })
  /**
   * Pages and articles that are visible together share the reading time: a page that fills 40 % of the view gets 40 % of the
   * time.
   */
  const closeShared = <Element extends Shared>(element: Element, cap: number) => {
    const added = (length * normalisePercentage(element.percentageInView)) / 100
    return {...element, readingEndTime: end, timeLog: Math.min((earlier.get(element.elementTimeLogID) ?? 0) + added, cap)}
  }

  const {bundle} = record.eventData
  const closedBundle = bundle && {
    ...closeWhole(bundle, config.BUNDLE_TIMEOUT),
    publication: {
      ...closeWhole(bundle.publication, config.PUBLICATION_TIMEOUT),
      pages: bundle.publication.pages.map(page => ({
        ...closeShared(page, config.PAGE_TIMEOUT),
        articles: page.articles.map(article => closeShared(article, config.ARTICLE_TIMEOUT)),
      })),
    },
  }
  return {
    ...record,
    readingSessionEndTime: end,
    timeLog: getDeltaTime(record.readingSessionStartTime, end),
    eventData: {...record.eventData, bundle: closedBundle},
  }
}

export const getTimeLogs = ({eventData}: TimeLogRecord): LastTimeLogs =>
  (eventData.bundle?.publication.pages ?? [])
    .flatMap(page => [page, ...page.articles])
    .map(({elementTimeLogID, timeLog = 0}) => ({elementTimeLogID, timeLog}))
