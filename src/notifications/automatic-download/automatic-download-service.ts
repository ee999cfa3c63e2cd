import {getCurrentState, sendToDebuggingServer} from '#/backend/developer-log'
import {FileLog} from '#/core/file-log/file-log'
import {sanitizeObject} from '#/core/logging/error-entry'
import {DownloadLogger} from '#/core/logging/typed-loggers'
import {createLogFields} from '#/core/logging/log-fields'
import {selectIsDeveloper, type WithDeveloperFlag} from '#/core/settings/developer-user'
import {Store} from '#/core/store/store'
import type {AutomaticDownloadObserver} from '#/downloads/automatic-download'
import {automaticDownloadMapping} from '#/downloads/automatic-download-status'
import {backgroundTask} from '#/platform/background-task'

type Resolve = (hasNews?: boolean) => void

/**
 * The completion handlers of push messages, by the id of the download that the message started. When all of them have been
 * called, Android may kill the process.
 */
const completionHandlers = new Map<string | undefined, Resolve>()

interface Service extends AutomaticDownloadObserver {
  startAutomaticDownload: (guid: string, resolve?: Resolve) => void
}

export const AutomaticDownloadService: Service = {
  logAutomaticDownloadStatus(statusCode, guid, details) {
    const status = {statusCode, ...automaticDownloadMapping[statusCode], guid, ...details, currentState: getCurrentState()}
    FileLog.log(`[Automatic Download] - status : ${statusCode}`, status)
    DownloadLogger.info({action: 'AUTOMATIC_DOWNLOAD_STATUS', ...createLogFields('appDownloaderStatus', sanitizeObject(status))})
    const state = Store.getState<WithDeveloperFlag>()
    if (state && selectIsDeveloper(state)) sendToDebuggingServer(statusCode, status)
  },

  startAutomaticDownload(guid, resolve) {
    FileLog.log('[Automatic Download] - starting automatic download')
    if (resolve) completionHandlers.set(guid, resolve)
    void backgroundTask.startAutomaticDownload()
  },

  async finishAutomaticDownload(guid, hasNews = false) {
    FileLog.log('[Automatic Download] - finishing automatic download')
    try {
      await Store.flushPersistor()
    } finally {
      completionHandlers.get(guid)?.(hasNews)
      completionHandlers.delete(guid)
      if (!completionHandlers.size) void backgroundTask.endAutomaticDownload()
    }
  },

  persistState() {
    if (completionHandlers.size) void Store.flushPersistor()
  },
}
