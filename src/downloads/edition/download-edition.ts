import type {Task} from 'redux-saga'
import {all, call, fork, put, putResolve, race, take} from 'redux-saga/effects'

import type {DownloadAuthorisation, FileAddressPatterns} from '#/backend/downloads/download-calls.types'
import {getDownloadCredentials} from '#/backend/downloads/download-credentials'
import {EDownloadType} from '#/backend/downloads/download-enums'
import {getDownloadId, resetDownloadId} from '#/backend/downloads/download-session'
import {getPublicError, TError} from '#/backend/errors/coded-error'
import {dropCachedEdition} from '#/catalogue/open-edition/edition-cache'
import {getPublicationManifest, discardNewVersion} from '#/catalogue/stored-manifests'
import {removePublicationPageIndex} from '#/core/device-keys/reading-positions'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {FileLog} from '#/core/file-log/file-log'
import {typedCall} from '#/core/store/typed-effects'
import * as actions from '#/downloads/actions'
import {resumeFileQueue} from '#/downloads/asset-queue/resume-file-queue'
import {getAutomaticDownloadObserver} from '#/downloads/automatic-download'
import type {AcceptedPubQueueRequest, RenewedPart} from '#/downloads/download.types'
import {
  PublicationCancelled as isCancelOf,
  PublicationIsDownloaded as isCompletionOf,
  PublicationOnError as isFailureOf,
} from '#/downloads/edition-ends'
import {validateContentPackageCanDownload} from '#/downloads/edition/authorisation'
import {createRun, type DownloadRun} from '#/downloads/edition/download-run'
import {downloadContentPackageFailed} from '#/downloads/edition/failures'
import {contentPackageConfirmDownload, reportCancel} from '#/downloads/edition/outcomes'
import {waitUntilPublicationIsDownloaded} from '#/downloads/edition/wait-until-downloaded'
import {deleteFileRecords, recordPresentFiles} from '#/downloads/lifecycle/file-records'
import {logQueueStep} from '#/downloads/publication-queue/queue-log'
import {logDownloadStep, reportDownloadEvent} from '#/downloads/reports/download-log'
import {selectIsPubOpen as isEditionOrArticleOpen} from '#/downloads/shown-edition'
import {isAutomaticDownload} from '#/downloads/state/predicates'
import {publicationDuplicatesLogger} from '#/downloads/transfer/duplicates'
import {backgroundTask} from '#/platform/background-task'

/** Runs one download. The publication queue starts the next one only after it has ended. */
export function* downloadContentPackageFlow(request: AcceptedPubQueueRequest) {
  const run = createRun(request)
  const {id, isUpdate, reportedType: downloadType, publication} = run
  const {contentPackageId, publicationId, downloadToken} = id
  FileLog.log('downloadContentPackage', {payload: request})
  reportDownloadEvent(EAnalyticsEvent.DOWNLOAD_INITIALISED, id, {
    contentPackageId,
    publicationId,
    downloadToken,
    downloadType,
    publicationDate: publication?.contentPackagePublicationDate,
    publishStatus: publication?.publishStatus,
    isUpdate,
  })
  logDownloadStep('DOWNLOAD_INITIALISED', id, {downloadType, isUpdate})
  // Deletes the download id of the previous download. The backend assigns a new one when it allows this download.
  resetDownloadId()
  const download: Task = yield fork(downloadContentPackage, run)
  yield* contentPackageDownloadCancelListener(run, download)
}

/** The steps of the download. An error in any of them fails the download. */
function* downloadContentPackage(run: DownloadRun) {
  try {
    // An article can also be downloaded from an edition that isn't in the publication lists.
    const isArticleDownload = run.reportedType === EDownloadType.SINGLE_PAGE_DOWNLOAD
    if (!run.publication && !isArticleDownload) throw new TError('E04001')
    if (yield* cancelUpdateIfOpen(run)) return
    yield call(backgroundTask.startDownload)
    FileLog.log('downloadContentPackageFlow', {...run.id})
    const authorisation = yield* typedCall(validateContentPackageCanDownload, run)
    if (!authorisation || (yield* cancelUpdateIfOpen(run))) return
    // `renewedPart` is only set if the edition is already on the device: its lost files or all files are fetched again.
    if (run.renewedPart) yield call(prepareRenewal, run, run.renewedPart)
    const startedDownload = yield* typedCall(contentPackageStartDownload, run, authorisation)
    yield call(finishDownload, run, authorisation.downloadID, startedDownload)
  } catch (error) {
    const {id, reportedType: downloadType, startTime, guid, isUpdate = false} = run
    yield* downloadContentPackageFailed(id, getPublicError(error, 'E04002'), {downloadType, startTime, guid, isUpdate})
  }
}

/** Cancels an update if the user has opened the edition in the meantime. The update is offered again later. */
function* cancelUpdateIfOpen({id, isUpdate}: DownloadRun) {
  if (!isUpdate || !isEditionOrArticleOpen(id)) return false
  yield putResolve(actions.cancelPubOrchestratorFromQueue(id))
  return true
}

/**
 * Marks an edition on the device as incomplete, because its lost files or all its files are fetched again. This happens only
 * after the backend has allowed the download, so a rejected request changes nothing.
 */
function* prepareRenewal(run: DownloadRun, renewedPart: RenewedPart) {
  const {id, isUpdate} = run
  yield call(deleteFileRecords, id)
  if (renewedPart === 'lostFiles') {
    const manifest = yield* typedCall(getPublicationManifest, id.publicationId)
    // Only the files that still exist get a new record. The download fetches all files without a record.
    if (manifest) yield call(recordPresentFiles, manifest)
  }
  yield putResolve(actions.renewPublication({id, part: renewedPart}))
  // Everything is fetched for an update, or if the stored manifest is no longer usable. The edition then opens at its first page.
  if (renewedPart === 'everything') yield call(removePublicationPageIndex, id.publicationId)
  if (isUpdate) logQueueStep('UPDATE_PUBLICATION_PURGED_OLD_VERSION', run, {debugInfo: {isUpdate}})
}

interface StartedDownload {
  filesStartTime: number
  credentials: FileAddressPatterns
}

/** Reports that the download starts, and returns the credentials with which its files are fetched. */
function* contentPackageStartDownload(run: DownloadRun, authorisation: DownloadAuthorisation) {
  const {id, isPreview, isUpdate, reportedType: downloadType} = run
  const {contentPackageId, publicationId, downloadToken} = id
  const details = {downloadId: authorisation.downloadID, isPreview, downloadType, isUpdate}
  reportDownloadEvent(EAnalyticsEvent.DOWNLOAD_STARTED, id, {contentPackageId, publicationId, downloadToken, ...details})
  logDownloadStep('DOWNLOAD_STARTED', id, details)
  // In this record, the field `publicationId` contains the complete identifier.
  yield putResolve(actions.addDownloadInProgress({...authorisation, token: downloadToken, publicationId: id, downloadType}))
  const filesStartTime = Date.now()
  const credentials = yield* typedCall(getDownloadCredentials)
  getAutomaticDownloadObserver().persistState()
  return {filesStartTime, credentials}
}

function* finishDownload(run: DownloadRun, downloadId: number, {filesStartTime, credentials}: StartedDownload) {
  const {id, filters} = run
  const areOnlyLostFilesFetched = run.renewedPart === 'lostFiles'
  try {
    // The wait starts before the action is dispatched. Otherwise an immediate failure could be missed.
    yield all([call(waitUntilPublicationIsDownloaded, id, filters), put(actions.downloadPublication({id, credentials, filters}))])
    const manifest = yield* typedCall(getPublicationManifest, id.publicationId)
    // The cached data was read while files were missing, so the next `loadEdition()` has to read it again. If all files are
    // fetched again instead, the new manifest has already cleared the cache.
    if (areOnlyLostFilesFetched) dropCachedEdition(id.publicationId)
    yield call(contentPackageConfirmDownload, run, downloadId, filesStartTime, manifest?.issueVersion)
  } catch (error) {
    yield putResolve(actions.cancelPubFromAssetQueue(id))
    throw getPublicError(error, 'E03001')
  } finally {
    // Logs the paths that the file list of the edition contained more than once.
    publicationDuplicatesLogger.logDuplicatesIfAny(id)
  }
}

/** Stops the download when the edition is cancelled or fails. A cancel is also reported to the backend. */
function* contentPackageDownloadCancelListener(run: DownloadRun, download: Task) {
  const {id, reportedType, guid} = run
  const listenerStart = Date.now()
  const outcome: {cancelled?: unknown; finished?: unknown} = yield race({
    cancelled: take(isCancelOf(id)),
    failed: take(isFailureOf(id)),
    finished: take(isCompletionOf(id)),
  })
  if (!outcome.finished) {
    download.cancel()
    // If this download was to replace a complete edition, the previous manifest is used again.
    discardNewVersion(id.publicationId)
    const downloadId = getDownloadId()
    if (outcome.cancelled && downloadId) yield* reportCancel(run, downloadId, listenerStart)
    // The next edition needs the file queue, which may be paused. Failed downloads are logged as a cancel, too.
    yield* resumeFileQueue('cancel')
  }
  if (isAutomaticDownload(reportedType)) getAutomaticDownloadObserver().finishAutomaticDownload(guid, Boolean(outcome.finished))
}
