import type {EConfirmDownloadStatus, EDownloadType} from '#/backend/downloads/download-words'

/** Reply to a request for a download. */
export interface DownloadAuthorisation {
  status?: string
  downloadID: number
  statusMessage?: string
  customStatusMessage?: string
  resource?: string
}

/** Address patterns of an edition's files; the placeholders are filled in by the downloads. */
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

/** How a download ended, as the backend is told. */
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
  /** ISO 8601. */
  timeStamp: string
  downloadType?: EDownloadType
  fullDownloadTime?: number
  downloadProgress: DownloadProgressPayload
}
