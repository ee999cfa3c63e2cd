/**
 * The place in a sound that somebody asked for. A phone's player takes none before it knows its track, and goes on
 * telling the old place until it has arrived. Of several places asked for meanwhile the last one counts.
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
    /** For whenever the player has told something. */
    goOn: () => void goOn(),
    forget: () => void (wanted = undefined),
    getPosition: (told: number) => wanted ?? told,
  }
}
