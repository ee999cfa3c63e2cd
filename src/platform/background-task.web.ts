import type {BackgroundTask} from './background-task.types'

const nothing = async () => undefined

/** A page goes on by itself as long as it is open. */
export const backgroundTask: BackgroundTask = {
  start: nothing,
  end: nothing,
  startDownload: nothing,
  endDownload: nothing,
  startAutomaticDownload: nothing,
  endAutomaticDownload: nothing,
}
