import {isInternetAccessible} from '#/core/device/connection-info'
import type {SoundStatus} from '#/platform/sound.types'

import {trackPlayer} from './track-player'

const PATIENCE = 3000

let timer: ReturnType<typeof setInterval> | undefined

/**
 * Calls `giveUp` if a track stops loading while the device is offline, because some devices would wait forever. Paused tracks are
 * ignored.
 */
export function watchStalls(state: SoundStatus['state'], giveUp: () => void) {
  clearInterval(timer)
  if (state !== 'loading') return
  timer = setInterval(() => {
    if (trackPlayer.isPlaying() && !isInternetAccessible()) giveUp()
  }, PATIENCE)
}
