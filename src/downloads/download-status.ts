/** The status that the card of an edition shows. It is computed, never stored. */
export enum EDownloadStatus {
  downloading = 'downloading',
  downloaded = 'downloaded',
  notDownloaded = 'notDownloaded',
}
