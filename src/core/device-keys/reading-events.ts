import {ASYNC_STORAGE_PREFIX, SURVEY_EXPIRATION_DAYS} from '#/core/constants'
import {isHighEnd} from '#/core/device/device-info'
import {FileLog} from '#/core/file-log/file-log'
import {device} from '#/platform/device'
import {keyValueStore} from '#/platform/key-value-store'

/**
 * Maps the id of each edition to the time (ISO 8601) when the user last read it. For visits to web content, the key is the date
 * instead of an id.
 */
type ReadingEvents = Record<string, string>

const KEY = `${ASYNC_STORAGE_PREFIX}_contentPackage_read`
const DAY_MILLIS = 24 * 60 * 60 * 1000

/** Whether the rate-the-app survey can be shown on this device. */
export const isEligibleDevice = () => isHighEnd() && !device.isKindle

/** Deletes entries older than `days` from the object, and returns it. */
function removeExpired<Entries extends Record<string, string | Date>>(entries: Entries, days: number) {
  for (const [key, date] of Object.entries(entries)) {
    const ageInDays = Math.floor((Date.now() - new Date(date).getTime()) / DAY_MILLIS)
    if (ageInDays > days) delete entries[key]
  }
  return entries
}

const loadReadingEvents = async (): Promise<ReadingEvents> => JSON.parse((await keyValueStore.getItem(KEY)) ?? '{}')

/** Records that the user has read an edition. */
export async function setContentPackageRead(id: string | number) {
  recordEvent(String(id))
  return id
}

/** Records that the user has visited web content today. */
export async function setExternalWebContentRead() {
  const today = new Date().toISOString().slice(0, 10)
  recordEvent(today)
  return today
}

let lastUpdate = Promise.resolve()

/**
 * Stores when the user has read something. The rate-the-app survey needs these times, so nothing is stored on devices that never
 * display it. Updates run one after the other, so that none overwrites another. A failed update doesn't affect the next one.
 */
function recordEvent(key: string) {
  if (!isEligibleDevice()) return
  const update = async () => {
    const events = removeExpired(await loadReadingEvents(), SURVEY_EXPIRATION_DAYS)
    events[key] = new Date().toISOString()
    await keyValueStore.setItem(KEY, JSON.stringify(events))
    FileLog.log('added rate my app survey event', events)
    FileLog.log('total available events', await loadReadingEvents())
  }
  lastUpdate = lastUpdate.then(update).catch(() => undefined)
}

export {loadReadingEvents as getSurveyRateRead}
