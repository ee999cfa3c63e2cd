import {EDownloadType} from '#/backend/downloads/download-enums'
import {EPublicationTitleFormat} from '#/core/config/reading-formats'
import type {AssetDownloadState, PublicationDownloadState} from '#/downloads/download.types'

export const finishedDownload = (file?: AssetDownloadState) => Boolean(file?.isDownloaded)
export const finishedZippableDownload = (file?: AssetDownloadState) => Boolean(file?.isDownloaded && file.isUnzipped)

export const progressIsComplete = (edition?: PublicationDownloadState) =>
  edition !== undefined && (edition.received as number) >= (edition.total as number)

export const getProgressFraction = (edition?: PublicationDownloadState) =>
  edition?.total && edition.total > 0 ? (edition.received ?? 0) / edition.total : 0

export const isAutomaticDownload = (type?: EDownloadType) => type === EDownloadType.AUTOMATIC_DOWNLOAD
export const isManualDownload = (type?: EDownloadType) => type === EDownloadType.MANUAL_DOWNLOAD

const createTitleFormatCheck = (format: EPublicationTitleFormat) => (publication: {publicationTitleFormat?: string}) =>
  publication.publicationTitleFormat?.toLowerCase() === format.toLowerCase()

export const isReplica = createTitleFormatCheck(EPublicationTitleFormat.REPLICA)
export const isNextGen = createTitleFormatCheck(EPublicationTitleFormat.NEXTGEN)
export const isHtmlBundle = createTitleFormatCheck(EPublicationTitleFormat.HTML_BUNDLE)
