import {getTimeLogs, setReadingEndTimeAndTimeLog} from './close-record'
import type {CollectorConfig} from './collector-config'
import {createCollectorStorage} from './collector-storage'
import {checkEqualityAndModify} from './end-periods'
import {isHeartbeatEvent, HEARTBEAT} from './heartbeat'
import {openRecord} from './open-record'
import type {CollectorEvent, LastTimeLogs, TimeLogRecord} from './time-log.types'

const STATE = 'currentState'
const TIME_LOGS = 'lastTimeLog'

/** Keeps the open record of the current view. It is persisted, so that it can be closed after a restart of the app. */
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
      // The open record is damaged. It is discarded and a new session starts, because otherwise all later events would fail too.
      return undefined
    }
  }

  async function process(event: CollectorEvent, time: string) {
    const closed = await closeOpenRecord(event, time)
    // The closed record is saved first. If this fails because the device has no storage left, the record stays open, so no time
    // is lost or counted twice.
    if (closed) await store(closed)
    await records.setItem(STATE, openRecord(event, time, closed))
    await timeLogs.setItem(TIME_LOGS, closed?.eventData.bundle ? getTimeLogs(closed) : null)
  }

  /** Processes events one after the other, because each event continues the record of the previous one. */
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
