import {requireOptionalNativeModule} from 'expo'

import type {BackgroundTask} from './background-task.types'

type Operation = () => Promise<void>

/**
 * Available on iOS only. On Android, downloads continue in the background until the system freezes the app. Since Android 14,
 * this happens after a short time.
 */
const native = requireOptionalNativeModule<Record<string, Operation>>('OrbelAppBackground')

const call = (name: string) => async () => native?.[name]?.()

export const backgroundTask: BackgroundTask = {
  start: call('startBackgroundTask'),
  end: call('endBackgroundTask'),
  startDownload: call('startDownloadBackgroundTask'),
  endDownload: call('endDownloadBackgroundTask'),
  startAutomaticDownload: call('startAutomaticDownloadBackgroundTask'),
  endAutomaticDownload: call('endAutomaticDownloadBackgroundTask'),
}
