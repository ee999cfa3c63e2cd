import type {BackgroundTasks} from './background-tasks.types'

const nothing = () => undefined

export const backgroundTasks: BackgroundTasks = {
  startBackgroundTask: nothing,
  endBackgroundTask: nothing,
  startDownloadBackgroundTask: nothing,
  endDownloadBackgroundTask: nothing,
  startAutomaticDownloadBackgroundTask: nothing,
  endAutomaticDownloadBackgroundTask: nothing,
}
