/** Keeps a task or a download running while the app is in the background. The system may still end it. */
export type BackgroundTask = {
  start: () => Promise<void>
  end: () => Promise<void>
  startDownload: () => Promise<void>
  endDownload: () => Promise<void>
  startAutomaticDownload: () => Promise<void>
  endAutomaticDownload: () => Promise<void>
}
