import type {Task} from 'redux-saga'
import {call, fork, putResolve, race, take} from 'redux-saga/effects'

import type {DownloadAuthorisation, FileAddressPatterns} from '#/backend/downloads/download-calls.types'
import {getDownloadCredentials} from '#/backend/downloads/download-credentials'
import {getDownloadId, resetDownloadId} from '#/backend/downloads/download-session'
import {getPublicError, TError} from '#/backend/errors/coded-error'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {FileLog} from '#/core/file-log/file-log'
import {EConfirmDownloadStatus, EDownloadType} from '#/core/vocabularies'
import * as actions from '#/downloads/actions'
import {automaticDownload} from '#/downloads/automatic-download'
import type {AcceptedPubQueueRequest} from '#/downloads/download.types'
import {validateContentPackageCanDownload} from '#/downloads/edition/authorisation'
import {isPreviewPublication, logDownloadStep, reportDownloadEvent} from '#/downloads/edition/download-log'
import {downloadContentPackageFailed} from '#/downloads/edition/failures'
import {waitUntilPublicationIsDownloaded} from '#/downloads/edition/wait-until-downloaded'
import {PublicationCancelled, PublicationIsDownloaded, PublicationOnError} from '#/downloads/edition-ends'
import {getDownloadProgress} from '#/downloads/reports/download-progress'
import {isAutomaticDownload} from '#/downloads/state/predicates'
import {selectDownloadPublication} from '#/downloads/state/publication-selectors'
import {read} from '#/downloads/state/read-state'
import {publicationDuplicatesLogger} from '#/downloads/transfer/duplicates'
import {backgroundTask} from '#/platform/background-task'

/** One download of one edition, from its request to its end. */
interface Run extends AcceptedPubQueueRequest {
  /** As events and reports call it: a request for one article is a kind of its own. */
  reportedType: EDownloadType
  publication?: PublicationRecord
  isPreview: boolean
  startTime: number
}

const idFields = ({id}: AcceptedPubQueueRequest) => ({
  contentPackageId: id.contentPackageId,
  publicationId: id.publicationId,
  downloadToken: id.downloadToken,
})

const secondsSince = (time: number) => (Date.now() - time) / 1000

/** Every start of a download runs on its own; the queue sees to it that there is one at a time. */
export function* downloadContentPackageFlow(request: AcceptedPubQueueRequest) {
  const {id, isUpdate, filters, downloadType} = request
  const publication = read(selectPublication(id))
  const reportedType = filters ? EDownloadType.SINGLE_PAGE_DOWNLOAD : downloadType
  const run: Run = {...request, reportedType, publication, isPreview: isPreviewPublication(publication), startTime: Date.now()}
  FileLog.log('downloadContentPackage', {payload: request})
  reportDownloadEvent('DOWNLOAD_INITIALISED', id, {
    ...idFields(request),
    downloadType: reportedType,
    publicationDate: publication?.contentPackagePublicationDate,
    publishStatus: publication?.publishStatus,
    isUpdate,
  })
  logDownloadStep('DOWNLOAD_INITIALISED', id, {downloadType: reportedType, isUpdate})
  resetDownloadId()
  const task: Task = yield fork(downloadContentPackage, run)
  yield* contentPackageDownloadCancelListener(run, task)
}

/** The download itself; an error in any step ends the edition as failed. */
function* downloadContentPackage(run: Run) {
  try {
    if (!run.publication && run.reportedType !== EDownloadType.SINGLE_PAGE_DOWNLOAD) throw new TError('E04001')
    yield call(backgroundTask.startDownload)
    FileLog.log('downloadContentPackageFlow', {...run.id})
    const authorisation: DownloadAuthorisation | undefined = yield call(validateContentPackageCanDownload, run)
    if (!authorisation) return
    const filesStartTime: number = yield call(contentPackageStartDownload, run, authorisation)
    yield call(finishDownload, run, authorisation, filesStartTime)
  } catch (error) {
    const {id, reportedType: downloadType, startTime, guid, isUpdate = false} = run
    yield* downloadContentPackageFailed(id, getPublicError(error, 'E04002'), {downloadType, startTime, guid, isUpdate})
  }
}

function* contentPackageStartDownload(
  {id, reportedType: downloadType, isPreview, isUpdate, filters, ...run}: Run,
  authorisation: DownloadAuthorisation,
) {
  const facts = {downloadId: authorisation.downloadID, isPreview, downloadType, isUpdate}
  reportDownloadEvent('DOWNLOAD_STARTED', id, {...idFields({id, ...run}), ...facts})
  logDownloadStep('DOWNLOAD_STARTED', id, facts)
  yield putResolve(actions.addDownloadInProgress({...authorisation, token: id.downloadToken, publicationId: id, downloadType}))
  const filesStartTime = Date.now()
  const credentials: FileAddressPatterns = yield call(getDownloadCredentials)
  automaticDownload.persistState()
  yield putResolve(actions.downloadPublication({id, credentials, filters}))
  return filesStartTime
}

function* finishDownload(run: Run, authorisation: DownloadAuthorisation, filesStartTime: number) {
  try {
    yield call(waitUntilPublicationIsDownloaded, run.id, run.filters)
    yield call(contentPackageConfirmDownload, run, authorisation, filesStartTime)
  } catch (error) {
    yield putResolve(actions.cancelPubFromAssetQueue(run.id))
    throw getPublicError(error, 'E03001')
  } finally {
    publicationDuplicatesLogger.logDuplicatesIfAny(run.id)
  }
}

function* contentPackageConfirmDownload(run: Run, {downloadID: downloadId}: DownloadAuthorisation, filesStartTime: number) {
  const {id, isPreview, reportedType: downloadType, isUpdate, startTime, guid, publication} = run
  const version = parseInt(String(publication?.version), 10)
  const fullDownloadTime = Date.now() - startTime
  const assetsDownloadTime = Date.now() - filesStartTime
  const downloadProgress: Awaited<ReturnType<typeof getDownloadProgress>> = yield call(getDownloadProgress, id)
  yield putResolve(
    actions.confirmDownloadStart({
      id,
      downloadStatus: EConfirmDownloadStatus.CONFIRMED,
      downloadId,
      isPreview,
      downloadType,
      fullDownloadTime: fullDownloadTime / 1000,
      downloadProgress,
    }),
  )
  yield putResolve(actions.finishedDownloadPublication({id, version: Number.isNaN(version) ? undefined : version}))

  const {contentPackageId, publicationId, downloadToken} = id
  const facts = {downloadId, isPreview, downloadType, isUpdate}
  if (isUpdate)
    reportDownloadEvent('UPDATE_EDITION_SUCCESS', id, {contentPackageId, publicationId, downloadToken, ...facts, version})
  const times = {fullDownloadTime, assetsDownloadTime}
  reportDownloadEvent('DOWNLOAD_CONFIRMED', id, {contentPackageId, publicationId, downloadToken, ...facts, ...times})
  logDownloadStep('DOWNLOAD_CONFIRMED', {contentPackageId, publicationId}, facts)
  if (isAutomaticDownload(downloadType)) automaticDownload.logAutomaticDownloadStatus('S0501', guid)
}

/** Stops the download when its edition is cancelled or fails, and tells of a cancel. */
function* contentPackageDownloadCancelListener(run: Run, download: Task) {
  const {id, reportedType} = run
  const listenerStart = Date.now()
  const end: {cancelled?: unknown; finished?: unknown} = yield race({
    cancelled: take(PublicationCancelled(id)),
    failed: take(PublicationOnError(id)),
    finished: take(PublicationIsDownloaded(id)),
  })
  if (!end.finished) {
    download.cancel()
    const downloadId = getDownloadId()
    if (end.cancelled && downloadId) yield* reportCancel(run, downloadId, listenerStart)
    FileLog.log('RESTART_ASSET_QUEUE - cancel')
    yield putResolve(actions.restartAssetQueue())
  }
  if (isAutomaticDownload(reportedType)) automaticDownload.finishAutomaticDownload()
}

function* reportCancel({id, reportedType: downloadType, isPreview, isUpdate, guid}: Run, downloadId: number, since: number) {
  if (isAutomaticDownload(downloadType)) automaticDownload.logAutomaticDownloadStatus('S0506', guid)
  const {total = 0, received = 0} = read(selectDownloadPublication(id)) ?? {}
  const facts = {isPreview, downloadId, downloadType, isUpdate}
  const parameters = {contentPackageId: id.contentPackageId, ...facts, time: Date.now() - since, total, received}
  reportDownloadEvent('DOWNLOAD_CANCELLED', id, parameters)
  if (isUpdate) reportDownloadEvent('UPDATE_EDITION_FAILED', id, parameters)
  logDownloadStep('DOWNLOAD_CANCELLED', {contentPackageId: id.contentPackageId, publicationId: id.publicationId}, facts, {})

  const fullDownloadTime = secondsSince(since)
  const downloadProgress: Awaited<ReturnType<typeof getDownloadProgress>> = yield call(getDownloadProgress, id)
  const downloadStatus = EConfirmDownloadStatus.CANCELLED
  yield putResolve(
    actions.confirmDownloadStart({id, downloadStatus, downloadId, fullDownloadTime, downloadProgress, downloadType}),
  )
}
