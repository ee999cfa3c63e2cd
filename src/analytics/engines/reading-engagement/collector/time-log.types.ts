import type {AppInfo, AnalyticsData} from '#/analytics/event-state'

/**
 * Fields of every visible element. A period lasts as long as the element stays visible. Times are ISO strings, durations are in
 * seconds.
 */
export interface Period {
  readingStartTime: string
  /** This record is the last one of the period. */
  isClosed: boolean
  /** Number of the record within the period, starting at 1. */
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

/** What was visible from `eventTime` on, and how long each element has been read. */
export interface TimeLogRecord extends CollectorEvent<Period> {
  eventID: string
  eventTime: string
  readingSessionStartTime: string
  /** This record is the last one of the reading session. */
  isClosed: boolean
  readingSessionID: string
  sequenceID: number
  readingSessionEndTime?: string
  timeLog?: number
  version?: string
  tag?: string
}

/** Reading time in seconds of the pages and articles in the previous record, by period. */
export type LastTimeLogs = {elementTimeLogID: string; timeLog: number}[]
