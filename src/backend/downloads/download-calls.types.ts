import type {EConfirmDownloadStatus, EDownloadType} from '#/backend/downloads/download-enums'

/** Response to a download request. */
export interface DownloadAuthorisation {
  status?: string
  downloadID: number
  statusMessage?: string
  customStatusMessage?: string
  resource?: string
}

/** URL patterns for the files of an edition. The download code fills in the placeholders. */
export interface FileAddressPatterns {
  htmlContainerPattern: string
  htmlPattern: string
  imagePattern: string
  imagePngPattern: string
  jsonPattern: string
  nextGenReaderPattern: string
  pdfPattern: string
  previewPattern: string
  albHtmlPattern: string
  zipPattern: string
}

export interface DownloadCredentials extends FileAddressPatterns {
  cookies: string[]
}

export interface DownloadProgressPayload {
  percentage?: number
  size: number
}

/** Body of the request that reports how a download ended. */
export interface ConfirmDownloadBody {
  downloadToken: string
  downloadStatus: EConfirmDownloadStatus
  downloadPublicationStatusHistory?: {
    publicationId: string
    statusInfo: ''
    publicationQuality: 'Full'
    statusTime: string
    requestedPublicationTitleFormat?: string
  }
  downloadId: number
  /** ISO 8601 date. */
  timeStamp: string
  downloadType?: EDownloadType
  fullDownloadTime?: number
  downloadProgress: DownloadProgressPayload
}
