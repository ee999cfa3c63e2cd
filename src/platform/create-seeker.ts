/**
 * Seeks to a requested position when the track has loaded, because players on phones reject earlier requests. Until the seek has
 * finished, the player reports the old position, so `getPosition()` returns the requested one.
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
    /** Call this after every status update of the player, because the track may have loaded. */
    goOn: () => void goOn(),
    forget: () => void (wanted = undefined),
    getPosition: (told: number) => wanted ?? told,
  }
}
