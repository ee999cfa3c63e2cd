import {network} from '#/platform/network'

import type {CollectorConfig} from './collector-config'
import {createCollectorStorage} from './collector-storage'
import {isHeartbeatEvent} from './heartbeat'
import type {TimeLogRecord} from './time-log.types'

/** Sends records to the analytics server, and returns the ids of those that it has accepted. Rejects if there is no response. */
export type SendRecords = (records: TimeLogRecord[]) => Promise<string[]>

/**
 * True for the first two records of a session. They are sent immediately, because most sessions are too short to fill a batch.
 */
const isNearSessionStart = ({sequenceID}: TimeLogRecord) => sequenceID <= 2

/**
 * Number of records that are sent first to test whether the server accepts data. Sending all stored records would be expensive,
 * because they may be several megabytes.
 */
const TEST_BATCH_SIZE = 20

/** Stores closed records on the device until the analytics server has accepted them. */
export function createEventStore(config: CollectorConfig, sendRecords: SendRecords) {
  const records = createCollectorStorage<TimeLogRecord>('eventStore')
  let lastStored: string | undefined
  let isOnline = true
  let isNetworkWatched = false
  let isSending = false
  let shouldSendAgain = false
  let isServerAccepting = false
  /**
   * Index of the first stored record in the next test batch. It advances after each refusal, because the refused records may be
   * invalid.
   */
  let testBatchIndex = 0
  let pauseMillis = 0
  /**
   * End of the pause after a refusal. It is compared with `performance.now()` instead of the system time, because a wrong system
   * time is a common reason for refusals.
   */
  let pauseEndTime = 0

  async function sendBatch() {
    if (!isOnline || performance.now() < pauseEndTime) return
    const storedRecords = await records.getAll()
    if (storedRecords.length === 0) return
    if (testBatchIndex >= storedRecords.length) testBatchIndex = 0
    const batch = isServerAccepting ? storedRecords : storedRecords.slice(testBatchIndex, testBatchIndex + TEST_BATCH_SIZE)
    const acceptedIds = await sendRecords(batch)
    isServerAccepting = acceptedIds.length > 0
    if (isServerAccepting) {
      testBatchIndex = 0
      pauseMillis = 0
    } else {
      testBatchIndex += TEST_BATCH_SIZE
      const nextPause = pauseMillis ? pauseMillis * 2 : config.REFUSAL_PAUSE
      pauseMillis = Math.min(nextPause, config.LONGEST_REFUSAL_PAUSE)
    }
    pauseEndTime = performance.now() + pauseMillis
    await records.removeItems(acceptedIds)
    if (isServerAccepting && batch.length < storedRecords.length) shouldSendAgain = true
  }

  /**
   * Sends one batch at a time, because parallel requests would deliver records twice. Records that couldn't be sent stay stored
   * for the next attempt.
   */
  async function send() {
    // If a batch is being sent, the next one follows it.
    shouldSendAgain = isSending
    if (isSending) return
    isSending = true
    await sendBatch().catch(() => undefined)
    isSending = false
    if (shouldSendAgain) void send()
  }

  return {
    /** Stores a closed record. Records without an installation id are dropped. */
    async add(record: TimeLogRecord) {
      if (!record.deviceContext.app?.appInstanceReference) return
      const count = (await records.count()) + 1
      if (count <= config.MAX_WAITING_RECORDS) {
        await records.setItem(record.eventID, {...record, version: config.version, tag: config.tag})
        lastStored = record.eventID
      }
      if (count >= config.MAX_STORE_SIZE || isNearSessionStart(record) || isHeartbeatEvent(record)) void send()
    },
    getLast: async () => (lastStored ? records.getItem(lastStored) : null),
    getCurrentTagFromFirstEvent: async () => (await records.getAll())[0]?.tag ?? null,
    async onEventDispatcherReady() {
      const storedRecords = await records.getAll()
      if (storedRecords.length + 1 >= config.MAX_STORE_SIZE || storedRecords.some(isNearSessionStart)) void send()
    },
    resetStore: records.clear,
    initNetInfo() {
      if (!isNetworkWatched) network.onChange(({isConnected}) => (isOnline = isConnected !== false))
      isNetworkWatched = true
    },
  }
}
