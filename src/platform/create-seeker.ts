/**
 * Seeks to a requested position when the track has loaded, because players on phones reject earlier requests. Until the seek has
 * finished, the player reports the old position, so `getPosition()` returns the requested one.
 */
export function createSeeker(seek: (seconds: number) => Promise<void>, isReady: () => boolean) {
  let requested: number | undefined
  let isSeeking = false

  async function continueSeeking() {
    if (requested === undefined || isSeeking || !isReady()) return
    const target = requested
    isSeeking = true
    await seek(target).catch(() => undefined)
    isSeeking = false
    if (requested === target) requested = undefined
    else void continueSeeking()
  }

  return {
    seekTo: (seconds: number) => {
      requested = seconds
      void continueSeeking()
    },
    /** Starts a pending seek if the track has loaded. Call this after every status update of the player. */
    continueSeeking: () => void continueSeeking(),
    cancel: () => void (requested = undefined),
    getPosition: (reported: number) => requested ?? reported,
  }
}
