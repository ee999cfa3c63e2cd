/**
 * Seeks to a requested position when the track has loaded, because players on phones reject earlier requests. Until the seek has
 * finished, the player reports the old position, so `getPosition()` returns the requested one.
 */
export function createSeeker(seek: (seconds: number) => Promise<void>, isReady: () => boolean) {
  let requestedSeconds: number | undefined
  let isSeeking = false

  async function startPendingSeek() {
    if (requestedSeconds === undefined || isSeeking || !isReady()) return
    const targetSeconds = requestedSeconds
    isSeeking = true
    await seek(targetSeconds).catch(() => undefined)
    isSeeking = false
    const isLatestRequest = requestedSeconds === targetSeconds
    if (isLatestRequest) requestedSeconds = undefined
    else void startPendingSeek()
  }

  return {
    seekTo: (seconds: number) => {
      requestedSeconds = seconds
      void startPendingSeek()
    },
    /** Starts a pending seek if the track has loaded. Call this after every status update of the player. */
    startPendingSeek: () => void startPendingSeek(),
    cancel: () => void (requestedSeconds = undefined),
    getPosition: (reportedSeconds: number) => requestedSeconds ?? reportedSeconds,
  }
}
