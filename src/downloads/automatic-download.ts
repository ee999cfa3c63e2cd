/** What a journey of the automatic download learns from the downloads. */
export interface AutomaticDownloadJourney {
  logAutomaticDownloadStatus(code: string, guid?: string, extra?: Record<string, unknown>): void
  /** Writes the state now, while a journey is under way. */
  persistState(): void
  /** The run is over, however it ended. */
  finishAutomaticDownload(): void
}

let journey: AutomaticDownloadJourney | undefined

/** The automatic download takes these calls from here on. */
export const registerAutomaticDownload = (next: AutomaticDownloadJourney) => void (journey = next)

export const automaticDownload: AutomaticDownloadJourney = {
  logAutomaticDownloadStatus: (...status) => journey?.logAutomaticDownloadStatus(...status),
  persistState: () => journey?.persistState(),
  finishAutomaticDownload: () => journey?.finishAutomaticDownload(),
}
