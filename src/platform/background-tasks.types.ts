/**
 * iOS lets an application finish work after it has left the screen, between a start and an end.
 * Other systems need no such leave.
 */
export type BackgroundTasks = {
  startBackgroundTask: () => void
  endBackgroundTask: () => void
  startDownloadBackgroundTask: () => void
  endDownloadBackgroundTask: () => void
  startAutomaticDownloadBackgroundTask: () => void
  endAutomaticDownloadBackgroundTask: () => void
}
