import {buildSettings} from '#/platform/build-settings'

const MINUTES = 60

/** Settings of the reading-time collector. Times are in seconds, unless a comment says that they are in milliseconds (ms). */
export const collectorDefaults = {
  tag: '',
  appInstanceReference: undefined as string | undefined,
  version: '1.6.0',
  /** Name of the data stream on the analytics server that receives the records. The response to the first login contains it. */
  streamName: undefined as string | undefined,
  /** Debounce time for changes of the view (ms). */
  DEBOUNCING_EVENT_PROCESSING_VALUE: 500,
  /** Interval at which reading time is recorded while the view doesn't change (ms). */
  EVENT_HEARTBEAT_TIMEOUT: 30_000,
  EVENT_HEARTBEAT_COUNTER_MAX_VALUE: 10,
  SESSION_TIMEOUT: 30 * MINUTES,
  BUNDLE_TIMEOUT: 30 * MINUTES,
  PUBLICATION_TIMEOUT: 30 * MINUTES,
  PAGE_TIMEOUT: 30 * MINUTES,
  ARTICLE_TIMEOUT: 30 * MINUTES,
  /** Number of records to collect before they are sent in one request. */
  MAX_STORE_SIZE: 20,
  /**
   * Maximum number of stored records. New records are dropped when it is reached, because the server has then refused all records
   * for a long time.
   */
  MAX_WAITING_RECORDS: 1000,
  /** Pause after the server has refused all records (ms). It doubles with each further refusal, up to `LONGEST_REFUSAL_PAUSE`. */
  REFUSAL_PAUSE: 60_000,
  LONGEST_REFUSAL_PAUSE: 60 * 60_000,
  MAX_ERROR_COUNT_BEFORE_REINIT: 5,
  LX_API_ENDPOINT: buildSettings.READING_API_ENDPOINT,
  LX_API_TOKEN: buildSettings.READING_API_TOKEN,
  AWS_KINESIS_ENDPOINT: buildSettings.READING_STREAM_ENDPOINT,
  AWS_REGION: buildSettings.READING_STREAM_REGION,
}

export type CollectorConfig = typeof collectorDefaults
