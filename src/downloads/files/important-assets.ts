import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {stringifyError} from '#/core/failures/stringify-error'
import {pathExists} from '#/core/file-system/files'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'
import type {AssetDownloadState} from '#/downloads/download.types'
import {finishedZippableDownload} from '#/downloads/state/predicates'

/**
 * Whether a folder that is recorded as unpacked contains all files without which it can't be used. Only reader engines ("next
 * gen" in older names) have such files.
 */
export async function zipHasImportantAssets(folder: string, importantAssets?: readonly string[]) {
  try {
    const exists = await Promise.all((importantAssets ?? []).map(path => pathExists(folder + path)))
    if (exists.every(Boolean)) return true
    // The engine is recorded as unpacked, but some of its files are missing on the device.
    reportEvent(EAnalyticsEvent.NEXTGEN_STATE_DEVICE_MISMATCH, {When: 'during downloading'})
  } catch (error) {
    const message = `Something went wrong when checking if all zip files exist: ${stringifyError(error)}`
    AppLogger.error({action: 'UNEXPECTED_ERROR', message, error: errorToLogEntry(error)})
  }
  return false
}

export const zipIsAlreadyUnzipped = async (folder: string, file?: AssetDownloadState, importantAssets?: readonly string[]) =>
  finishedZippableDownload(file) && zipHasImportantAssets(folder, importantAssets)
