import {all, call, putResolve} from 'redux-saga/effects'

import type {ConfirmDownloadBody} from '#/backend/downloads/download-calls.types'
import {EConfirmDownloadStatus} from '#/backend/downloads/download-enums'
import {confirmDownload as sendReport} from '#/backend/downloads/download-reports'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {FileLog} from '#/core/file-log/file-log'
import {typedCall} from '#/core/store/typed-effects'
import {addFailedConfirmDownloads, confirmDownloadStart as reportResult, removeFailedConfirmDownload} from '#/downloads/actions'
import type {ConfirmDownloadRequest, DownloadInProgressRecord} from '#/downloads/download.types'
import {Buffer as publicationQueue} from '#/downloads/publication-queue/buffer'
import {hasPreviewStatus} from '#/downloads/reports/download-log'
import {getDownloadProgress} from '#/downloads/reports/download-progress'
import {selectConfirmQueue, selectInProgressDownloads} from '#/downloads/state/confirm-queue'
import {selectNow} from '#/downloads/state/select-now'
import {otherWindows} from '#/platform/other-windows'

const MAX_KEPT_REPORTS = 25

/** Retries all failed reports in parallel, and keeps only the newest of those that fail again. */
export function* retryFailedConfirmDownloadsFlow() {
  yield all(Object.values(selectNow(selectConfirmQueue)).map(report => call(executeFailedConfirmDownload, report)))
  yield* cleanFailedConfirmDownloads(MAX_KEPT_REPORTS)
}

/** Sends a report again. If this succeeds, it is removed from the stored reports. */
function* executeFailedConfirmDownload(report: ConfirmDownloadBody) {
  try {
    yield call(sendReport, report)
  } catch {
    return
  }
  yield putResolve(removeFailedConfirmDownload(report.downloadId))
}

function* cleanFailedConfirmDownloads(limit: number) {
  const reports = Object.values(selectNow(selectConfirmQueue))
  if (reports.length <= limit) return
  const getTime = ({timeStamp}: ConfirmDownloadBody) => new Date(timeStamp).getTime()
  const newest = reports.sort((report, other) => getTime(other) - getTime(report)).slice(0, limit)
  yield putResolve(addFailedConfirmDownloads(Object.fromEntries(newest.map(report => [report.downloadId, report]))))
}

/**
 * Reports the downloads that were interrupted when the app was closed. If a new download has been requested since the launch, the
 * reports are sent after the next launch, because the stored records don't show which of the downloads are still running.
 */
export function* sendAbortedConfirms() {
  FileLog.log('sendAbortedConfirmDownloads')
  // If another browser window is open, the downloads may still be running there.
  const areOtherWindowsOpen = yield* typedCall(otherWindows.areOpen)
  const wasDownloadRequested = !publicationQueue.isInitialState()
  if (areOtherWindowsOpen || wasDownloadRequested) return
  const unfinished = Object.values(selectNow(selectInProgressDownloads)).filter(
    ({downloadID, publicationId}) => downloadID && publicationId && selectNow(selectPublication(publicationId)),
  )
  const requests: ConfirmDownloadRequest[] = yield all(unfinished.map(record => call(createAbortedReport, record)))
  yield all(requests.map(request => putResolve(reportResult(request))))
}

async function createAbortedReport({publicationId: id, downloadID: downloadId, downloadType}: DownloadInProgressRecord) {
  return {
    id,
    downloadStatus: EConfirmDownloadStatus.ABORTED,
    downloadId,
    downloadType,
    isPreview: hasPreviewStatus(selectNow(selectPublication(id))),
    // The backend expects this value for aborted downloads.
    fullDownloadTime: -1,
    downloadProgress: await getDownloadProgress(id),
  }
}
