import {call, delay} from 'redux-saga/effects'

import {isIos} from '#/core/device/device-info'
import {FileLog} from '#/core/file-log/file-log'
import {typedSelect} from '#/core/store/typed-effects'
import {purgePublicationsFlow, removeExpiredPublicationsFlow} from '#/downloads/lifecycle/purge'
import {Buffer as publicationQueue} from '#/downloads/publication-queue/buffer'
import {selectDownloadInProgress} from '#/downloads/state/publication-selectors'
import {appState} from '#/platform/app-state'
import {backgroundTask} from '#/platform/background-task'

import type {startBackgroundTasks} from './app-flow-actions'

/** Deletes editions that are expired or exceed the user's storage settings. Calls `onComplete` afterwards, even if this fails. */
export function* startBackgroundTasksFlow({payload: onComplete}: ReturnType<typeof startBackgroundTasks>) {
  try {
    yield call(removeExpiredPublicationsFlow)
    yield call(purgePublicationsFlow)
  } catch (error) {
    FileLog.error('Failed to remove old editions in the background', undefined, error)
  }
  onComplete()
}

const CHECK_INTERVAL_MILLIS = 1000

/** Tells iOS to end the background task when no download is left. Other platforms don't limit the time of background tasks. */
export function* initBG() {
  if (!isIos()) return
  while (appState.getCurrent() !== 'active') {
    yield delay(CHECK_INTERVAL_MILLIS)
    const isDownloading = yield* typedSelect(selectDownloadInProgress)
    const isDownloadQueued = !publicationQueue.isEmpty()
    if (isDownloading || isDownloadQueued) continue
    yield delay(CHECK_INTERVAL_MILLIS)
    if (appState.getCurrent() !== 'active') yield call(backgroundTask.endDownload)
    return
  }
  // The user has returned during a download. If they were away for more than about 30 seconds, iOS has ended the background task.
  // The download needs a new one before they leave the app again.
  yield call(backgroundTask.startDownload)
}
