import type {AppFacts, Facts} from '#/analytics/event-state'

/** Added to whatever is in view, as long as it stays there without interruption. Times are ISO texts, lengths seconds. */
export interface Period {
  readingStartTime: string
  /** The period ended with this record. */
  isClosed: boolean
  /** Position of the record in the period, from 1. */
  sequenceID: number
  elementTimeLogID: string
  readingEndTime?: string
  timeLog?: number
}

interface Article extends Facts {
  articleReference: string
  percentageInView: number
}

export interface Page<Added = unknown> extends Facts {
  pageReference: string
  percentageInView: number
  articles: (Article & Added)[]
}

export interface Publication<Added = unknown> extends Facts {
  publicationReference: string
  pages: (Page<Added> & Added)[]
}

export interface Bundle<Added = unknown> extends Facts {
  bundleReference: string
  publication: Publication<Added> & Added
}

export interface CollectorEvent<Added = unknown> {
  eventType: string
  eventOrigin: string | null
  eventData: {bundle: (Bundle<Added> & Added) | null}
  screenInView: string | null
  deviceContext: {app?: Partial<AppFacts> & {appInstanceReference?: string}; [facts: string]: unknown}
  user: {userReference: string | null; type: string} | null
}

/** What was in view from `eventTime` on, and how long everything in it has been read. */
export interface TimeLogRecord extends CollectorEvent<Period> {
  eventID: string
  eventTime: string
  readingSessionStartTime: string
  /** The reading session ended with this record. */
  isClosed: boolean
  readingSessionID: string
  sequenceID: number
  readingSessionEndTime?: string
  timeLog?: number
  version?: string
  tag?: string
}

/** Seconds of the pages and articles of the record before, by their periods. */
export type LastTimeLogs = {elementTimeLogID: string; timeLog: number}[]
