/** Kind of an edition download, also told to the backend. */
export enum EDownloadType {
  AUTOMATIC_DOWNLOAD = 'Automatic',
  MANUAL_DOWNLOAD = 'Manual',
  SINGLE_PAGE_DOWNLOAD = 'SinglePage',
}

/** How a download ended, as reported to the backend. `ABORTED`: the application stopped during it. */
export enum EConfirmDownloadStatus {
  CONFIRMED = 'confirmed',
  FAILED = 'failed',
  CANCELLED = 'cancelled',
  ABORTED = 'aborted',
}
