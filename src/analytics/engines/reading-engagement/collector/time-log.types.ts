import type {AppInfo, AnalyticsData} from '#/analytics/event-state'

/**
 * The time during which an edition, a page or an article is visible without interruption. Each `TimeLogRecord` created during
 * that time contains a copy with the current values. Times are ISO strings, durations are in seconds.
 */
export interface Period {
  readingStartTime: string
  /** True if the period has ended. Otherwise it continues in the next `TimeLogRecord`. */
  isClosed: boolean
  /** Number of the `TimeLogRecord` within the period, starting at 1. */
  sequenceID: number
  elementTimeLogID: string
  readingEndTime?: string
  timeLog?: number
}

interface Article extends AnalyticsData {
  articleReference: string
  percentageInView: number
}

export interface Page<Added = unknown> extends AnalyticsData {
  pageReference: string
  percentageInView: number
  articles: (Article & Added)[]
}

export interface Publication<Added = unknown> extends AnalyticsData {
  publicationReference: string
  pages: (Page<Added> & Added)[]
}

export interface Bundle<Added = unknown> extends AnalyticsData {
  bundleReference: string
  publication: Publication<Added> & Added
}

export interface CollectorEvent<Added = unknown> {
  eventType: string
  eventOrigin: string | null
  eventData: {bundle: (Bundle<Added> & Added) | null}
  screenInView: string | null
  deviceContext: {app?: Partial<AppInfo> & {appInstanceReference?: string}; [facts: string]: unknown}
  user: {userReference: string | null; type: string} | null
}

/**
 * What was visible from `eventTime` until the view changed, and for how long the user has read each edition, page and article.
 */
export interface TimeLogRecord extends CollectorEvent<Period> {
  eventID: string
  eventTime: string
  readingSessionStartTime: string
  /** True if the reading session ends with this record. */
  isClosed: boolean
  readingSessionID: string
  sequenceID: number
  readingSessionEndTime?: string
  timeLog?: number
  version?: string
  tag?: string
}

/**
 * The reading times (in seconds) of all pages and articles in the previous record. `elementTimeLogID` is the id of a reading
 * period.
 */
export type LastTimeLogs = {elementTimeLogID: string; timeLog: number}[]
