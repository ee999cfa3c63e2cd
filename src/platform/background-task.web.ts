import type {BackgroundTask} from './background-task.types'

const nothing = async () => undefined

/**
 * Otherwise, browsers may delete editions when storage runs low. Not awaited, because some browsers ask the user for permission.
 */
const askToKeepFiles = async () => void navigator.storage.persist?.().catch(() => undefined)

/** Pages keep running while they are open. */
export const backgroundTask: BackgroundTask = {
  start: nothing,
  end: nothing,
  startDownload: askToKeepFiles,
  endDownload: nothing,
  startAutomaticDownload: nothing,
  endAutomaticDownload: nothing,
}
