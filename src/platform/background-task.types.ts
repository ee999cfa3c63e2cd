/** Lets a download go on while the application is in the background; the system may end it all the same. */
export type BackgroundTask = {
  startDownload: () => Promise<void>
  endDownload: () => Promise<void>
  startAutomaticDownload: () => Promise<void>
  endAutomaticDownload: () => Promise<void>
}
