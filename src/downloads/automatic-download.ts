import {createExtensionPoint} from '#/core/extension-points'

import type {AutomaticDownloadStatus} from './automatic-download-status'

/** Receives the progress of an automatic download, which a silent push message has started. */
export interface AutomaticDownloadObserver {
  logAutomaticDownloadStatus(code: AutomaticDownloadStatus, guid?: string, extra?: Record<string, unknown>): void
  /**
   * Persists the state immediately if an automatic download is running, because the system may kill the process in the background
   * at any time. Otherwise does nothing.
   */
  persistState(): void
  /** Called when the download has ended, successfully or not. */
  finishAutomaticDownload(guid?: string, wasSuccessful?: boolean): void
}

const NO_OBSERVER: AutomaticDownloadObserver = {
  logAutomaticDownloadStatus: () => undefined,
  persistState: () => undefined,
  finishAutomaticDownload: () => undefined,
}

export const getAutomaticDownloadObserver = createExtensionPoint('getAutomaticDownloadObserver', () => NO_OBSERVER)
