import {EDownloadType} from '#/backend/downloads/download-enums'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import type {AcceptedPubQueueRequest} from '#/downloads/download.types'
import {hasPreviewStatus} from '#/downloads/reports/download-log'
import {selectNow} from '#/downloads/state/select-now'

/** One download of an edition, from request to result. */
export interface DownloadRun extends AcceptedPubQueueRequest {
  /** The download type in events and reports. Requests for a single article are always reported as `SINGLE_PAGE_DOWNLOAD`. */
  reportedType: EDownloadType
  publication?: PublicationRecord
  isPreview: boolean
  startTime: number
}

export function createRun(request: AcceptedPubQueueRequest): DownloadRun {
  const publication = selectNow(selectPublication(request.id))
  // If the edition is already on the device, either only its lost files or all its files are fetched again.
  const isEverythingRenewed = request.renewedPart === 'everything'
  // A new version is always fetched completely, even if only one article was requested. Otherwise pages that exist only in the
  // new version would be missing.
  const filters = isEverythingRenewed ? undefined : request.filters
  // A request for an article is reported as such even if it fetches the whole new version.
  const reportedType = request.filters ? EDownloadType.SINGLE_PAGE_DOWNLOAD : request.downloadType
  return {...request, filters, reportedType, publication, isPreview: hasPreviewStatus(publication), startTime: Date.now()}
}
