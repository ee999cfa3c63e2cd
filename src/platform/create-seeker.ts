/**
 * Manages a requested playback position. Players on phones accept no position before the track has loaded, and report the old
 * position until the seek has finished. If several positions are requested in the meantime, the last one is used.
 */
export function createSeeker(seek: (seconds: number) => Promise<void>, isReady: () => boolean) {
  let wanted: number | undefined
  let isUnderWay = false

  async function goOn() {
    if (wanted === undefined || isUnderWay || !isReady()) return
    const aim = wanted
    isUnderWay = true
    await seek(aim).catch(() => undefined)
    isUnderWay = false
    if (wanted === aim) wanted = undefined
    else void goOn()
  }

  return {
    goTo: (seconds: number) => {
      wanted = seconds
      void goOn()
    },
    /** Call this after every status update of the player. */
    goOn: () => void goOn(),
    forget: () => void (wanted = undefined),
    getPosition: (told: number) => wanted ?? told,
  }
}
