import {buildSettings} from '#/platform/build-settings'

const MINUTES = 60

/** Times are in seconds unless stated otherwise. */
export const collectorDefaults = {
  tag: '',
  appInstanceReference: undefined as string | undefined,
  version: '1.6.0',
  /** Set by the first login. */
  streamName: undefined as string | undefined,
  /** Debounce time of events in milliseconds. */
  DEBOUNCING_EVENT_PROCESSING_VALUE: 500,
  /** Milliseconds. */
  EVENT_HEARTBEAT_TIMEOUT: 30_000,
  EVENT_HEARTBEAT_COUNTER_MAX_VALUE: 10,
  SESSION_TIMEOUT: 30 * MINUTES,
  BUNDLE_TIMEOUT: 30 * MINUTES,
  PUBLICATION_TIMEOUT: 30 * MINUTES,
  PAGE_TIMEOUT: 30 * MINUTES,
  ARTICLE_TIMEOUT: 30 * MINUTES,
  /** Number of stored records at which they are sent, whatever their type. */
  MAX_STORE_SIZE: 20,
  /** Maximum number of stored records. Further ones are dropped, because the stream has refused all records for a long time. */
  MAX_WAITING_RECORDS: 1000,
  /** Pause in milliseconds after the stream has refused all records. It doubles with each further refusal. */
  REFUSAL_PAUSE: 60_000,
  LONGEST_REFUSAL_PAUSE: 60 * 60_000,
  MAX_ERROR_COUNT_BEFORE_REINIT: 5,
  LX_API_ENDPOINT: buildSettings.READING_API_ENDPOINT,
  LX_API_TOKEN: buildSettings.READING_API_TOKEN,
  AWS_KINESIS_ENDPOINT: buildSettings.READING_STREAM_ENDPOINT,
  AWS_REGION: buildSettings.READING_STREAM_REGION,
}

export type CollectorConfig = typeof collectorDefaults
