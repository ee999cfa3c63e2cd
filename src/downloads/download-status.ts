/** What a publication card shows; computed, never stored. */
export enum EDownloadStatus {
  downloading = 'downloading',
  downloaded = 'downloaded',
  notDownloaded = 'notDownloaded',
}
