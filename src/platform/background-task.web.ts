import type {BackgroundTask} from './background-task.types'

const doNothing = async () => undefined

/**
 * Requests persistent storage. Otherwise, browsers may delete editions when storage runs low. Not awaited, because some browsers
 * ask the user for permission.
 */
const requestPersistentStorage = async () => void navigator.storage.persist?.().catch(() => undefined)

/** In a browser, the app keeps running as long as its page is open, so most of these functions do nothing. */
export const backgroundTask: BackgroundTask = {
  start: doNothing,
  end: doNothing,
  startDownload: requestPersistentStorage,
  endDownload: doNothing,
  startAutomaticDownload: doNothing,
  endAutomaticDownload: doNothing,
}
