import {ASYNC_STORAGE_PREFIX, SURVEY_EXPIRATION_DAYS} from '#/core/constants'
import {isHighEnd} from '#/core/device/device-facts'
import {FileLog} from '#/core/file-log/file-log'
import {device} from '#/platform/device'
import {keyValueStore} from '#/platform/key-value-store'

/** Time of the event by edition, or by day for web content; as texts. */
type ReadingEvents = Record<string, string>

const KEY = `${ASYNC_STORAGE_PREFIX}_contentPackage_read`
const DAY = 24 * 60 * 60 * 1000

/** Whether readers on this device are ever asked to rate the application. */
export const isEligibleDevice = () => isHighEnd() && !device.isKindle

/** Deletes the entries that are older than so many whole days from the map, and gives it back. */
function removeExpired<Entries extends Record<string, string | Date>>(entries: Entries, days: number) {
  for (const [key, date] of Object.entries(entries)) {
    if (Math.floor((Date.now() - new Date(date).getTime()) / DAY) > days) delete entries[key]
  }
  return entries
}

export const getSurveyRateRead = async (): Promise<ReadingEvents> => JSON.parse((await keyValueStore.getItem(KEY)) ?? '{}')

/** Notes that an edition was read. */
export async function setContentPackageRead(id: string | number) {
  record(String(id))
  return id
}

/** Notes that web content was visited today. */
export async function setExternalWebContentRead() {
  const today = new Date().toISOString().slice(0, 10)
  record(today)
  return today
}

let lastUpdate = Promise.resolve()

/** Events follow one another, so that none is lost; a failure costs only its own event. */
function record(key: string) {
  if (!isEligibleDevice()) return
  const update = async () => {
    const events = removeExpired(await getSurveyRateRead(), SURVEY_EXPIRATION_DAYS)
    events[key] = new Date().toISOString()
    await keyValueStore.setItem(KEY, JSON.stringify(events))
    FileLog.log('added rate my app survey event', events)
    FileLog.log('total available events', await getSurveyRateRead())
  }
  lastUpdate = lastUpdate.then(update).catch(() => undefined)
}
