import {isInternetAccessible} from '#/core/device/connection-facts'
import type {SoundStatus} from '#/platform/sound.types'

import {trackPlayer} from './track-player'

const PATIENCE = 3000

let timer: ReturnType<typeof setInterval> | undefined

/** Without a connection some devices wait for the rest of a track for ever. Who has paused it misses nothing. */
export function watchStalls(state: SoundStatus['state'], giveUp: () => void) {
  clearInterval(timer)
  if (state !== 'loading') return
  timer = setInterval(() => {
    if (trackPlayer.isPlaying() && !isInternetAccessible()) giveUp()
  }, PATIENCE)
}
