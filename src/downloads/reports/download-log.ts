import {type EDownloadType} from '#/backend/downloads/download-enums'
import {EContentPackageStatus} from '#/catalogue/publication-enums'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {sanitizeObject} from '#/core/logging/error-entry'
import type {LogEntry} from '#/core/logging/log-entry'
import {DownloadLogger} from '#/core/logging/typed-loggers'
import {createDownloadLogFields} from '#/downloads/log-fields'
import {selectNow} from '#/downloads/state/select-now'

/** Details that each event and log entry of a download contains. */
export interface DownloadDetails {
  downloadType?: EDownloadType
  downloadId?: number
  isPreview?: boolean
  isUpdate?: boolean
}

export const hasPreviewStatus = (publication?: PublicationRecord) => publication?.publishStatus === EContentPackageStatus.PREVIEW

/** Reports an event together with the catalogue entry of the edition. */
export const reportDownloadEvent = (event: EAnalyticsEvent, id: PublicationIdentifier, parameters: object) =>
  reportEvent(event, {...parameters, publicationMetadata: selectNow(selectPublication(id))})

export function logDownloadStep(
  action: string,
  id: Partial<PublicationIdentifier>,
  details: DownloadDetails,
  additionalEntry?: Pick<LogEntry, 'debugInfo' | 'event'>,
) {
  const loggedDetails = sanitizeObject({
    content_package_id: id.contentPackageId,
    publication_id: id.publicationId,
    download_token: id.downloadToken,
    download_id: details.downloadId === undefined ? undefined : String(details.downloadId),
    is_preview: details.isPreview,
    download_type: details.downloadType,
    is_update: details.isUpdate,
  })
  DownloadLogger.info({action, ...createDownloadLogFields(loggedDetails), ...additionalEntry})
}
