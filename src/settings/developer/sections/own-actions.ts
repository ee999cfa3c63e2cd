import {AppEventTriggerManager} from '#/analytics/triggers/app-event-trigger-manager'
import {isIos} from '#/core/device/device-info'
import {removeSurveyStatus} from '#/core/device-keys/survey-status'
import {dedozIzUde} from '#/core/failures/crash'
import {listLogFiles, mailFolderStructure} from '#/core/file-log/debug-mail'
import {FileLog} from '#/core/file-log/file-log'
import {reset} from '#/core/store/root-actions'
import {Store} from '#/core/store/store'
import {
  archiveAllPublications,
  purgePublications,
  retryFailedConfirmDownloads,
  triggerAutomaticDownload,
} from '#/downloads/actions'
import {getAutomaticDownloadObserver} from '#/downloads/automatic-download'
import {backgroundTask} from '#/platform/background-task'
import {createUuid} from '#/platform/uuid'
import type {DeveloperActions} from '#/settings/developer/developer-actions'

/** Time after which some developer actions run (ms), so that the app can be moved to the background first. */
const DELAY = 10_000

function startAutomaticDownload(guid = createUuid()) {
  getAutomaticDownloadObserver().logAutomaticDownloadStatus('S0101', guid)
  void Store.dispatch(triggerAutomaticDownload({guid}))
}

/**
 * On iOS, the delayed actions start a background task first, so that the app keeps running in the background. `dedozIzUde` lets
 * developers crash the app, to test crash reporting.
 */
export const ownActions: DeveloperActions = {
  resetSurveyStatus: () => removeSurveyStatus().catch(() => undefined),
  resetState: () => Store.dispatch(reset()),
  resetAppEventState: () => AppEventTriggerManager.resetAll(),
  archiveAll: () => Store.dispatch(archiveAllPublications()),
  startPurge: () => Store.dispatch(purgePublications()),
  retryFailedConfirms: () => Store.dispatch(retryFailedConfirmDownloads()),
  sendLoggerEmail: FileLog.sendDebugEmail,
  removeOldLogFile: FileLog.removeOldLogFile,
  cleanLogFile: FileLog.cleanLogFile,
  triggerAutomaticDownload: () => startAutomaticDownload(),
  triggerDelayedAutomaticDownload() {
    const guid = createUuid()
    if (isIos()) void backgroundTask.start()
    setTimeout(() => startAutomaticDownload(guid), DELAY)
  },
  triggerDelayedKill() {
    if (!isIos()) return
    void backgroundTask.start()
    setTimeout(() => {
      throw new Error('Simulated delayed crash while an iOS background task is active')
    }, DELAY)
  },
  mailFolderStructure,
  listLogFiles,
  dedozIzUde,
  delayedDedozIzUde: () => setTimeout(dedozIzUde, DELAY),
}
