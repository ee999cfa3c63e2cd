/** How a download was started. Also sent to the backend. */
export enum EDownloadType {
  AUTOMATIC_DOWNLOAD = 'Automatic',
  MANUAL_DOWNLOAD = 'Manual',
  SINGLE_PAGE_DOWNLOAD = 'SinglePage',
}

/** Result of a download, as reported to the backend. `ABORTED` means that the app was closed during the download. */
export enum EConfirmDownloadStatus {
  CONFIRMED = 'confirmed',
  FAILED = 'failed',
  CANCELLED = 'cancelled',
  ABORTED = 'aborted',
}
