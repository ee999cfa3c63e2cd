import type {BackgroundTask} from './background-task.types'

const nothing = async () => undefined

/** Else a browser that runs short of storage deletes what the reader downloaded. Some ask the reader, who may take his time. */
const askToKeepFiles = async () => void navigator.storage.persist?.().catch(() => undefined)

/** A page goes on by itself as long as it is open. */
export const backgroundTask: BackgroundTask = {
  start: nothing,
  end: nothing,
  startDownload: askToKeepFiles,
  endDownload: nothing,
  startAutomaticDownload: nothing,
  endAutomaticDownload: nothing,
}
