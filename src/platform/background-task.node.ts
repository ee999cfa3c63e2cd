import type {BackgroundTask} from './background-task.types'

const nothing = async () => undefined

/** Node has no background state. */
export const backgroundTask: BackgroundTask = {
  start: nothing,
  end: nothing,
  startDownload: nothing,
  endDownload: nothing,
  startAutomaticDownload: nothing,
  endAutomaticDownload: nothing,
}
