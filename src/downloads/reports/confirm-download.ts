import {format} from 'date-fns/format'

import type {ConfirmDownloadBody} from '#/backend/downloads/download-calls.types'
import {EConfirmDownloadStatus, EDownloadType} from '#/backend/downloads/download-enums'
import {confirmDownload as sendReport} from '#/backend/downloads/download-reports'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {Store} from '#/core/store/store'
import {addFailedConfirmDownload, removeDownloadInProgress} from '#/downloads/actions'
import {getAutomaticDownloadObserver} from '#/downloads/automatic-download'
import type {ConfirmDownloadRequest} from '#/downloads/download.types'
import {logDownloadStep, reportDownloadEvent} from '#/downloads/reports/download-log'
import {isAutomaticDownload} from '#/downloads/state/predicates'
import {selectNow} from '#/downloads/state/select-now'

/** Details of the edition in the form that the backend expects. */
function getEditionDetails(id: PublicationIdentifier): ConfirmDownloadBody['downloadPublicationStatusHistory'] {
  const publication = selectNow(selectPublication(id))
  if (!publication) return undefined
  return {
    publicationId: id.publicationId,
    statusInfo: '',
    publicationQuality: 'Full',
    statusTime: format(new Date(), "yyyy-MM-dd'T'HH:mm:ssXXX"),
    requestedPublicationTitleFormat: publication.publicationTitleFormat,
  }
}

/** Reports an aborted download to analytics and the log. */
function logAbortedDownload({id, isPreview, downloadType}: ConfirmDownloadRequest, downloadId: number) {
  const {contentPackageId, publicationId} = id
  const details = {downloadId, isPreview, downloadType}
  reportDownloadEvent(EAnalyticsEvent.DOWNLOAD_ABORTED, id, {contentPackageId, publicationId, ...details})
  logDownloadStep('DOWNLOAD_ABORTED', {contentPackageId, publicationId}, details)
  if (isAutomaticDownload(downloadType)) getAutomaticDownloadObserver().logAutomaticDownloadStatus(/* aborted */ 'S0507')
}

/**
 * Reports the result of an authorised download to the backend. A report that fails is stored and sent later, except for single
 * articles.
 */
export async function confirmDownload(request: ConfirmDownloadRequest) {
  const {id, downloadId, downloadStatus, downloadType, fullDownloadTime, downloadProgress} = request
  if (!downloadId) return
  const downloadPublicationStatusHistory = getEditionDetails(id)
  await Store.dispatch(removeDownloadInProgress(downloadId))
  const report: ConfirmDownloadBody = {
    downloadToken: id.downloadToken,
    downloadStatus,
    ...(downloadPublicationStatusHistory && {downloadPublicationStatusHistory}),
    downloadId,
    timeStamp: new Date().toISOString(),
    downloadType,
    fullDownloadTime,
    downloadProgress,
  }
  // If the process were killed before this is persisted, the next launch would report the same download again, as aborted.
  void Store.flushPersistor()
  if (downloadStatus === EConfirmDownloadStatus.ABORTED) logAbortedDownload(request, downloadId)
  try {
    await sendReport(report)
  } catch {
    if (downloadType !== EDownloadType.SINGLE_PAGE_DOWNLOAD) await Store.dispatch(addFailedConfirmDownload(report))
  }
}
