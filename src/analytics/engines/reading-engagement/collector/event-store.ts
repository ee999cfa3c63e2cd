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
const isEarly = ({sequenceID}: TimeLogRecord) => sequenceID <= 2

/**
 * Number of records that are sent first to test whether the server accepts data. Sending all stored records would be expensive,
 * because they may be several megabytes.
 */
const SAMPLE = 20

/** Stores closed records on the device until the analytics server has accepted them. */
export function createEventStore(config: CollectorConfig, deliver: SendRecords) {
  const records = createCollectorStorage<TimeLogRecord>('eventStore')
  let lastStored: string | undefined
  let isOnline = true
  let isWatching = false
  let isSending = false
  let isAskedAgain = false
  let isAccepting = false
  /**
   * Index of the first stored record in the next test batch. It advances after each refusal, because the refused records may be
   * invalid.
   */
  let tried = 0
  let pause = 0
  /**
   * End of the pause after a refusal. It is compared with `performance.now()` instead of the system time, because a wrong system
   * time is a common reason for refusals.
   */
  let pauseEnds = 0

  async function sendAll() {
    if (!isOnline || performance.now() < pauseEnds) return
    const waiting = await records.getAll()
    if (waiting.length === 0) return
    if (tried >= waiting.length) tried = 0
    const next = isAccepting ? waiting : waiting.slice(tried, tried + SAMPLE)
    const taken = await deliver(next)
    isAccepting = taken.length > 0
    tried = isAccepting ? 0 : tried + SAMPLE
    pause = isAccepting ? 0 : Math.min(pause * 2 || config.REFUSAL_PAUSE, config.LONGEST_REFUSAL_PAUSE)
    pauseEnds = performance.now() + pause
    await records.removeItems(taken)
    if (isAccepting && next.length < waiting.length) isAskedAgain = true
  }

  /**
   * Sends one batch at a time, because parallel requests would deliver records twice. Records that couldn't be sent stay stored
   * for the next attempt.
   */
  async function send() {
    isAskedAgain = isSending
    if (isSending) return
    isSending = true
    await sendAll().catch(() => undefined)
    isSending = false
    if (isAskedAgain) void send()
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
      if (count >= config.MAX_STORE_SIZE || isEarly(record) || isHeartbeatEvent(record)) void send()
    },
    getLast: async () => (lastStored ? records.getItem(lastStored) : null),
    getCurrentTagFromFirstEvent: async () => (await records.getAll())[0]?.tag ?? null,
    async onEventDispatcherReady() {
      const waiting = await records.getAll()
      if (waiting.length + 1 >= config.MAX_STORE_SIZE || waiting.some(isEarly)) void send()
    },
    resetStore: records.clear,
    initNetInfo() {
      if (!isWatching) network.onChange(({isConnected}) => (isOnline = isConnected !== false))
      isWatching = true
    },
  }
}
