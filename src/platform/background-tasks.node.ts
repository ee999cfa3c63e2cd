import type {BackgroundTasks} from './background-tasks.types'

/** The tasks that were started and not ended. */
export const runningTasks = new Set<'general' | 'download' | 'automatic download'>()

export const backgroundTasks: BackgroundTasks = {
  startBackgroundTask: () => runningTasks.add('general'),
  endBackgroundTask: () => runningTasks.delete('general'),
  startDownloadBackgroundTask: () => runningTasks.add('download'),
  endDownloadBackgroundTask: () => runningTasks.delete('download'),
  startAutomaticDownloadBackgroundTask: () => runningTasks.add('automatic download'),
  endAutomaticDownloadBackgroundTask: () => runningTasks.delete('automatic download'),
}
