import {EDownloadType} from '#/backend/downloads/download-words'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import type {AcceptedPubQueueRequest} from '#/downloads/download.types'
import {hasPreviewStatus} from '#/downloads/reports/download-log'
import {selectNow} from '#/downloads/state/select-now'

/** One download of one edition, from its request to its end. */
export interface DownloadRun extends AcceptedPubQueueRequest {
  /** As events and reports call it: a request for one article is a kind of its own. */
  reportedType: EDownloadType
  publication?: PublicationRecord
  isPreview: boolean
  startTime: number
}

export function beginRun(request: AcceptedPubQueueRequest): DownloadRun {
  const publication = selectNow(selectPublication(request.id))
  // A new version comes as a whole, also when an article of it was asked for: half of it would leave holes in the old one.
  const filters = request.renewedPart === 'everything' ? undefined : request.filters
  const reportedType = request.filters ? EDownloadType.SINGLE_PAGE_DOWNLOAD : request.downloadType
  return {...request, filters, reportedType, publication, isPreview: hasPreviewStatus(publication), startTime: Date.now()}
}
