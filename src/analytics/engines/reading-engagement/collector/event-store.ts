import {network} from '#/platform/network'

import type {CollectorConfig} from './collector-config'
import {createCollectorStorage} from './collector-storage'
import {isHeartbeatEvent} from './heartbeat'
import type {TimeLogRecord} from './time-log.types'

/** Gives the ids of the records that arrived. Fails when nobody answers. */
export type Deliver = (records: TimeLogRecord[]) => Promise<string[]>

/** The first records of a session go out at once: most sessions are short. */
const isEarly = ({sequenceID}: TimeLogRecord) => sequenceID <= 2

/** So many records tell whether the stream takes any: all of them may be megabytes. */
const SAMPLE = 20

/** Closed records wait on the device until the stream has taken them. */
export function createEventStore(config: CollectorConfig, deliver: Deliver) {
  const records = createCollectorStorage<TimeLogRecord>('eventStore')
  let lastStored: string | undefined
  let isOnline = true
  let isWatching = false
  let isSending = false
  let isAskedAgain = false
  let isTaking = false
  /** The next sample is another one: a single record may be what the stream refuses. */
  let tried = 0
  let pause = 0
  /** By a clock that nobody sets: the stream refuses whoever's own is wrong. */
  let pauseEnds = 0

  async function sendAll() {
    if (!isOnline || performance.now() < pauseEnds) return
    const waiting = await records.getAll()
    if (waiting.length === 0) return
    if (tried >= waiting.length) tried = 0
    const next = isTaking ? waiting : waiting.slice(tried, tried + SAMPLE)
    const taken = await deliver(next)
    isTaking = taken.length > 0
    tried = isTaking ? 0 : tried + SAMPLE
    pause = isTaking ? 0 : Math.min(pause * 2 || config.REFUSAL_PAUSE, config.LONGEST_REFUSAL_PAUSE)
    pauseEnds = performance.now() + pause
    await records.removeItems(taken)
    if (isTaking && next.length < waiting.length) isAskedAgain = true
  }

  /** Two at once would deliver everything twice. What doesn't arrive goes out with the next. */
  async function send() {
    isAskedAgain = isSending
    if (isSending) return
    isSending = true
    await sendAll().catch(() => undefined)
    isSending = false
    if (isAskedAgain) void send()
  }

  return {
    /** Before the collector knows its installation, records are nobody's. */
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
