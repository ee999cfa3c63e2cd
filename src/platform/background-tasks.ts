import {NativeModules} from 'react-native'

import type {BackgroundTasks} from './background-tasks.types'

const native: Partial<BackgroundTasks> = NativeModules.OrbelAppBackground ?? {}

/** A build without the native module does without the leave: transfers then end when the system says so. */
export const backgroundTasks: BackgroundTasks = {
  startBackgroundTask: () => native.startBackgroundTask?.(),
  endBackgroundTask: () => native.endBackgroundTask?.(),
  startDownloadBackgroundTask: () => native.startDownloadBackgroundTask?.(),
  endDownloadBackgroundTask: () => native.endDownloadBackgroundTask?.(),
  startAutomaticDownloadBackgroundTask: () => native.startAutomaticDownloadBackgroundTask?.(),
  endAutomaticDownloadBackgroundTask: () => native.endAutomaticDownloadBackgroundTask?.(),
}
