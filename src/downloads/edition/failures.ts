import {putResolve} from 'redux-saga/effects'

import {EConfirmDownloadStatus, EDownloadType} from '#/backend/downloads/download-enums'
import {getDownloadId} from '#/backend/downloads/download-session'
import {showErrorAlert, type TError} from '#/backend/errors/coded-error'
import {closeButton} from '#/backend/errors/error-alerts'
import {isSamePublication, type PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {stringifyError} from '#/core/failures/stringify-error'
import {FileLog} from '#/core/file-log/file-log'
import {typedCall} from '#/core/store/typed-effects'
import {confirmDownloadStart as reportResult, setPublicationFailedDownload} from '#/downloads/actions'
import {resumeFileQueue} from '#/downloads/asset-queue/resume-file-queue'
import {getAutomaticDownloadObserver} from '#/downloads/automatic-download'
import {hasPreviewStatus, logDownloadStep, reportDownloadEvent} from '#/downloads/reports/download-log'
import {getDownloadProgress} from '#/downloads/reports/download-progress'
import {selectInProgressDownloads} from '#/downloads/state/confirm-queue'
import {selectHasError, selectRunningIdentifier} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'

/** Undefined if the current download id belongs to another edition, or to a download that has already been reported. */
function getDownloadIdOf(id: PublicationIdentifier) {
  const downloadId = getDownloadId()
  const download = downloadId && selectNow(selectInProgressDownloads)[downloadId]
  return download && isSamePublication(download.publicationId, id) ? downloadId : undefined
}

interface FailedDownload {
  downloadType: EDownloadType
  startTime: number
  guid?: string
  isUpdate: boolean
}

function alertUser(error: TError, {downloadType, guid}: FailedDownload) {
  if (downloadType === EDownloadType.AUTOMATIC_DOWNLOAD) {
    getAutomaticDownloadObserver().logAutomaticDownloadStatus(/* failed */ 'S0505', guid, {Error: stringifyError(error)})
  } else if (downloadType === EDownloadType.SINGLE_PAGE_DOWNLOAD) {
    FileLog.log('Single article download failed, not alerting the reader', {code: error.getCode()})
  } else {
    showErrorAlert(error, closeButton())
  }
}

const getMessage = (error: unknown) => (error instanceof Error ? error.message : '')

/** Ends the failed download of an edition. The user is alerted once per download. */
export function* downloadContentPackageFailed(id: PublicationIdentifier, error: TError, run: FailedDownload) {
  const {downloadType, isUpdate, startTime} = run
  FileLog.log('downloadContentPackageFailed', {...id})
  if (!selectNow(selectHasError(id))) alertUser(error, run)
  const downloadId = getDownloadId()
  // A transfer that has finally failed leaves the queue paused.
  yield* resumeFileQueue('downloadContentPackageFailed')
  // There is no id if the backend hasn't allowed the download.
  if (downloadId) {
    const {contentPackageId, publicationId} = id
    const isPreview = hasPreviewStatus(selectNow(selectPublication(id)))
    const originalMessage = getMessage(error.getOriginalError()).slice(0, 99)
    const details = {contentPackageId, publicationId, downloadId, isPreview, downloadType, isUpdate}
    reportDownloadEvent(EAnalyticsEvent.DOWNLOAD_FAILED, id, {...details, errorCode: error.getCode(), originalMessage})
    logDownloadStep('DOWNLOAD_FAILED', {contentPackageId, publicationId}, details)
  }
  yield* endDownloadAsFailed(id, error, {downloadId, downloadType, fullDownloadTime: (Date.now() - startTime) / 1000})
}

export function alertArticleFailed() {
  const title = t('singlePageDownload.error.title')
  const message = t('singlePageDownload.error.description')
  reportEvent(EAnalyticsEvent.ERROR_ALERT_SHOWN, {title, message})
  showAlert({title, message, buttons: closeButton()})
}

/** Handles a page or article that can't be displayed. If its edition is being downloaded, this ends the download. */
export function* downloadPageFailed({id: requestedId, error}: {id: PublicationIdentifier; error: unknown}) {
  // The edition may have been requested with another download token (the id of a publication list) than the running download.
  const id = selectNow(selectRunningIdentifier(requestedId))
  FileLog.log('downloadPageFailed', {...id})
  alertArticleFailed()
  const downloadId = getDownloadIdOf(id)
  const downloadType = EDownloadType.SINGLE_PAGE_DOWNLOAD
  // A failed transfer may have paused the queue.
  yield* resumeFileQueue('downloadPageFailed')
  // There is no id if the edition isn't being downloaded, for example because it is complete.
  if (downloadId) {
    const {contentPackageId, publicationId} = id
    const isPreview = hasPreviewStatus(selectNow(selectPublication(id)))
    const details = {contentPackageId, publicationId, downloadId, isPreview, downloadType}
    reportDownloadEvent(EAnalyticsEvent.DOWNLOAD_FAILED, id, {...details, originalMessage: getMessage(error)})
    logDownloadStep('DOWNLOAD_FAILED', {contentPackageId, publicationId}, details)
  }
  yield* endDownloadAsFailed(id, error, {downloadId, downloadType})
}

interface FailureReport {
  downloadId?: number
  downloadType: EDownloadType
  fullDownloadTime?: number
}

/** Reports the result to the backend and stores it in the download record of the edition. */
function* endDownloadAsFailed(id: PublicationIdentifier, error: unknown, report: FailureReport) {
  const downloadProgress = yield* typedCall(getDownloadProgress, id)
  yield putResolve(reportResult({...report, id, downloadStatus: EConfirmDownloadStatus.FAILED, downloadProgress}))
  yield putResolve(setPublicationFailedDownload({id, error}))
}
