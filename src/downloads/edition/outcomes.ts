import {putResolve} from 'redux-saga/effects'

import {EConfirmDownloadStatus} from '#/backend/downloads/download-enums'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {typedCall} from '#/core/store/typed-effects'
import {confirmDownloadStart as reportResult, finishedDownloadPublication} from '#/downloads/actions'
import {getAutomaticDownloadObserver} from '#/downloads/automatic-download'
import type {DownloadRun} from '#/downloads/edition/download-run'
import {logDownloadStep, reportDownloadEvent} from '#/downloads/reports/download-log'
import {getDownloadProgress} from '#/downloads/reports/download-progress'
import {isAutomaticDownload} from '#/downloads/state/predicates'
import {selectDownloadPublication} from '#/downloads/state/publication-selectors'
import {selectNow} from '#/downloads/state/select-now'

const getDetails = ({isPreview, reportedType: downloadType, isUpdate}: DownloadRun, downloadId: number) => ({
  downloadId,
  isPreview,
  downloadType,
  isUpdate,
})

/** Reports a completed download. Times are in seconds for the backend, and in milliseconds for analytics events. */
export function* contentPackageConfirmDownload(run: DownloadRun, downloadId: number, filesStartTime: number, version?: number) {
  const {id, isUpdate, isPreview, reportedType: downloadType, startTime, guid} = run
  const {contentPackageId, publicationId, downloadToken} = id
  const times = {fullDownloadTime: Date.now() - startTime, assetsDownloadTime: Date.now() - filesStartTime}
  const details = getDetails(run, downloadId)

  const fullDownloadTime = times.fullDownloadTime / 1000
  const downloadProgress = yield* typedCall(getDownloadProgress, id)
  const report = {id, downloadId, isPreview, downloadType, fullDownloadTime, downloadProgress}
  yield putResolve(reportResult({...report, downloadStatus: EConfirmDownloadStatus.CONFIRMED}))
  yield putResolve(finishedDownloadPublication({id, version}))

  const parameters = {contentPackageId, publicationId, downloadToken, ...details}
  if (isUpdate) reportDownloadEvent(EAnalyticsEvent.UPDATE_EDITION_SUCCESS, id, {...parameters, version})
  reportDownloadEvent(EAnalyticsEvent.DOWNLOAD_CONFIRMED, id, {...parameters, ...times})
  logDownloadStep('DOWNLOAD_CONFIRMED', {contentPackageId, publicationId}, details)
  if (isAutomaticDownload(downloadType)) getAutomaticDownloadObserver().logAutomaticDownloadStatus(/* successful */ 'S0501', guid)
}

/** Reports a download that was cancelled after the backend had allowed it. */
export function* reportCancel(run: DownloadRun, downloadId: number, startTime: number) {
  const {id, reportedType: downloadType, isUpdate, guid} = run
  const {contentPackageId, publicationId} = id
  if (isAutomaticDownload(downloadType)) getAutomaticDownloadObserver().logAutomaticDownloadStatus(/* cancelled */ 'S0506', guid)
  const {total = 0, received = 0} = selectNow(selectDownloadPublication(id)) ?? {}
  const details = getDetails(run, downloadId)
  const time = Date.now() - startTime
  const parameters = {contentPackageId, ...details, time, total, received}
  reportDownloadEvent(EAnalyticsEvent.DOWNLOAD_CANCELLED, id, parameters)
  if (isUpdate) reportDownloadEvent(EAnalyticsEvent.UPDATE_EDITION_FAILED, id, parameters)
  logDownloadStep('DOWNLOAD_CANCELLED', {contentPackageId, publicationId}, details, {debugInfo: {}})

  const downloadProgress = yield* typedCall(getDownloadProgress, id)
  const report = {id, downloadId, downloadType, fullDownloadTime: time / 1000, downloadProgress}
  yield putResolve(reportResult({...report, downloadStatus: EConfirmDownloadStatus.CANCELLED}))
}
