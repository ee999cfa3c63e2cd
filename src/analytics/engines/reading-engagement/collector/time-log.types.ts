import type {AppInfo, AnalyticsData} from '#/analytics/event-state'

/**
 * Reading time of one element (an edition, a page or an article). A period lasts as long as the element stays visible, and may
 * extend over several records. Times are ISO strings, durations are in seconds.
 */
export interface Period {
  readingStartTime: string
  /** True in the last record of the period. */
  isClosed: boolean
  /** Number of this record within the period, starting at 1. */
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

/** Describes what was visible from `eventTime` until the next change of the view, and how long each element has been read. */
export interface TimeLogRecord extends CollectorEvent<Period> {
  eventID: string
  eventTime: string
  readingSessionStartTime: string
  /** True in the last record of the reading session. */
  isClosed: boolean
  readingSessionID: string
  sequenceID: number
  readingSessionEndTime?: string
  timeLog?: number
  version?: string
  tag?: string
}

/** Reading time in seconds of each page and article in the previous record. `elementTimeLogID` identifies the period. */
export type LastTimeLogs = {elementTimeLogID: string; timeLog: number}[]
