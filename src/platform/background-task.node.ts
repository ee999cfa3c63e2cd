import type {BackgroundTask} from './background-task.types'

const doNothing = async () => undefined

/** Node has no background state. */
export const backgroundTask: BackgroundTask = {
  start: doNothing,
  end: doNothing,
  startDownload: doNothing,
  endDownload: doNothing,
  startAutomaticDownload: doNothing,
  endAutomaticDownload: doNothing,
}
