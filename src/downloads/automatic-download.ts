import {createSeam} from '#/core/seam'

import type {AutomaticDownloadStatus} from './automatic-download-status'

/** What a journey of the automatic download learns from the downloads. */
export interface AutomaticDownloadJourney {
  logAutomaticDownloadStatus(code: AutomaticDownloadStatus, guid?: string, extra?: Record<string, unknown>): void
  /** Writes the state now, while a journey is under way. */
  persistState(): void
  /** The run is over, however it ended. */
  finishAutomaticDownload(guid?: string, hasArrived?: boolean): void
}

const nobody: AutomaticDownloadJourney = {
  logAutomaticDownloadStatus: () => undefined,
  persistState: () => undefined,
  finishAutomaticDownload: () => undefined,
}

export const automaticDownload = createSeam('automaticDownload', () => nobody)
