import {getTimeLogs, setReadingEndTimeAndTimeLog} from './close-record'
import type {CollectorConfig} from './collector-config'
import {createCollectorStorage} from './collector-storage'
import {checkEqualityAndModify} from './end-periods'
import {isHeartbeatEvent, HEARTBEAT} from './heartbeat'
import {openRecord} from './open-record'
import type {CollectorEvent, LastTimeLogs, TimeLogRecord} from './time-log.types'

const STATE = 'currentState'
const TIME_LOGS = 'lastTimeLog'

/** Keeps the record of what is in view, on the device too: the next start closes it. */
export function createEventProcessor(config: CollectorConfig, store: (record: TimeLogRecord) => Promise<void>) {
  const records = createCollectorStorage<TimeLogRecord>('eventProcessor')
  const timeLogs = createCollectorStorage<LastTimeLogs>('eventProcessor')
  let work: Promise<unknown> = Promise.resolve()

  async function closeOpenRecord(event: CollectorEvent, time: string) {
    const open = await records.getItem(STATE)
    if (!open) return undefined
    try {
      const timed = setReadingEndTimeAndTimeLog(open, (await timeLogs.getItem(TIME_LOGS)) ?? [], time, config)
      const closed = checkEqualityAndModify(timed, event, time, config)
      return isHeartbeatEvent(event) ? {...closed, eventOrigin: HEARTBEAT} : closed
    } catch {
      // A damaged record would fail every event to come; a new session begins.
      return undefined
    }
  }

  async function process(event: CollectorEvent, time: string) {
    const closed = await closeOpenRecord(event, time)
    // In this order nothing is counted twice where the device has no room for one of them: the open record goes on.
    if (closed) await store(closed)
    await records.setItem(STATE, openRecord(event, time, closed))
    await timeLogs.setItem(TIME_LOGS, closed?.eventData.bundle ? getTimeLogs(closed) : null)
  }

  /** One at a time: each goes on from what the one before it left. */
  function inTurn(next: () => Promise<unknown>) {
    const done = work.then(next)
    work = done.catch(() => undefined)
    return done
  }

  return {
    processing: (event: CollectorEvent, time: string) => inTurn(() => process(event, time)),
    resetCurrentState: () =>
      inTurn(async () => {
        await records.setItem(STATE, null)
        await timeLogs.setItem(TIME_LOGS, null)
      }),
  }
}
