import {requireOptionalNativeModule} from 'expo'

import type {BackgroundTask} from './background-task.types'

type NativeFunction = () => Promise<void>

/**
 * Available on iOS only. On Android, downloads continue in the background until the system freezes the app. Since Android 14,
 * this happens after a short time.
 */
const nativeModule = requireOptionalNativeModule<Record<string, NativeFunction>>('OrbelAppBackground')

const createNativeCall = (name: string) => async () => nativeModule?.[name]?.()

export const backgroundTask: BackgroundTask = {
  start: createNativeCall('startBackgroundTask'),
  end: createNativeCall('endBackgroundTask'),
  startDownload: createNativeCall('startDownloadBackgroundTask'),
  endDownload: createNativeCall('endDownloadBackgroundTask'),
  startAutomaticDownload: createNativeCall('startAutomaticDownloadBackgroundTask'),
  endAutomaticDownload: createNativeCall('endAutomaticDownloadBackgroundTask'),
}
