import {getCurrentState, pingDeveloperLog} from '#/backend/developer-log'
import {FileLog} from '#/core/file-log/file-log'
import {sanitizeObject} from '#/core/logging/error-entry'
import {DownloadLogger} from '#/core/logging/typed-loggers'
import {selectIsDeveloper, type WithDeveloperFlag} from '#/core/settings/developer-user'
import {Store} from '#/core/store/store'
import type {AutomaticDownloadJourney} from '#/downloads/automatic-download'
import {automaticDownloadMapping} from '#/downloads/automatic-download-status'
import {backgroundTask} from '#/platform/background-task'

type Resolve = (hasNews?: boolean) => void

/** Tells the system that the work for its message is done. */
let held: Resolve | undefined

function release(hasNews = false) {
  const resolve = held
  held = undefined
  resolve?.(hasNews)
}

interface Service extends AutomaticDownloadJourney {
  startAutomaticDownload: (resolve?: Resolve) => void
}

export const AutomaticDownloadService: Service = {
  logAutomaticDownloadStatus(statusCode, guid, extra) {
    const status = {statusCode, ...automaticDownloadMapping[statusCode], guid, ...extra, currentState: getCurrentState()}
    FileLog.log(`[Automatic Download] - status : ${statusCode}`, status)
    DownloadLogger.info({action: 'AUTOMATIC_DOWNLOAD_STATUS', orbel: {appDownloaderStatus: sanitizeObject(status)}})
    const state = Store.getState<WithDeveloperFlag>()
    if (state && selectIsDeveloper(state)) pingDeveloperLog(statusCode, status)
  },

  startAutomaticDownload(resolve) {
    FileLog.log('[Automatic Download] - starting automatic download')
    // An earlier message's download goes on, but the system waits for one answer to each message.
    release()
    held = resolve
    void backgroundTask.startAutomaticDownload()
  },

  async finishAutomaticDownload(hasArrived) {
    FileLog.log('[Automatic Download] - finishing automatic download')
    try {
      await Store.flushPersistor()
    } finally {
      release(hasArrived)
      void backgroundTask.endAutomaticDownload()
    }
  },

  persistState() {
    if (held) void Store.flushPersistor()
  },
}
