import {requireOptionalNativeModule} from 'expo'

import type {BackgroundTask} from './background-task.types'

type Operation = () => Promise<void>

/** Only iOS has it. Android lets transfers go on by themselves, until it freezes the application: from version 14 on, soon. */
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
