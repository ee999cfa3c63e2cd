/** Lets work, or a download, go on while the application is in the background; the system may end it all the same. */
export type BackgroundTask = {
  start: () => Promise<void>
  end: () => Promise<void>
  startDownload: () => Promise<void>
  endDownload: () => Promise<void>
  startAutomaticDownload: () => Promise<void>
  endAutomaticDownload: () => Promise<void>
}
