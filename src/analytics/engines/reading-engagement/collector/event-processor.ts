import {getTimeLogs, setReadingEndTimeAndTimeLog} from './close-record'
import type {CollectorConfig} from './collector-config'
import {createCollectorStorage} from './collector-storage'
import {checkEqualityAndModify as endPeriods} from './end-periods'
import {isHeartbeatEvent, HEARTBEAT} from './heartbeat'
import {openRecord} from './open-record'
import type {CollectorEvent, LastTimeLogs, TimeLogRecord} from './time-log.types'

const RECORD_KEY = 'currentState'
const TIME_LOGS_KEY = 'lastTimeLog'

/** Keeps the open record of the current view. It is persisted, so that it can be closed after a restart of the app. */
export function createEventProcessor(config: CollectorConfig, storeRecord: (record: TimeLogRecord) => Promise<void>) {
  const records = createCollectorStorage<TimeLogRecord>('eventProcessor')
  const timeLogs = createCollectorStorage<LastTimeLogs>('eventProcessor')
  let lastTask: Promise<unknown> = Promise.resolve()

  async function closeOpenRecord(event: CollectorEvent, time: string) {
    const openedRecord = await records.getItem(RECORD_KEY)
    if (!openedRecord) return undefined
    try {
      const recordWithTimes = setReadingEndTimeAndTimeLog(
        openedRecord,
        (await timeLogs.getItem(TIME_LOGS_KEY)) ?? [],
        time,
        config,
      )
      const closedRecord = endPeriods(recordWithTimes, event, time, config)
      return isHeartbeatEvent(event) ? {...closedRecord, eventOrigin: HEARTBEAT} : closedRecord
    } catch {
      // The open record is damaged. It is discarded and a new session starts, because otherwise all later events would fail too.
      return undefined
    }
  }

  async function process(event: CollectorEvent, time: string) {
    const closedRecord = await closeOpenRecord(event, time)
    // The closed record is saved first. If this fails because the device has no storage left, the record stays open, so no time
    // is lost or counted twice.
    if (closedRecord) await storeRecord(closedRecord)
    await records.setItem(RECORD_KEY, openRecord(event, time, closedRecord))
    await timeLogs.setItem(TIME_LOGS_KEY, closedRecord?.eventData.bundle ? getTimeLogs(closedRecord) : null)
  }

  /** Processes events one after the other, because each event continues the record of the previous one. */
  function runInTurn(task: () => Promise<unknown>) {
    const result = lastTask.then(task)
    lastTask = result.catch(() => undefined)
    return result
  }

  return {
    processing: (event: CollectorEvent, time: string) => runInTurn(() => process(event, time)),
    resetCurrentState: () =>
      runInTurn(async () => {
        await records.setItem(RECORD_KEY, null)
        await timeLogs.setItem(TIME_LOGS_KEY, null)
      }),
  }
}
