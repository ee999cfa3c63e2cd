import {isInternetAccessible} from '#/core/device/connection-info'
import type {SoundStatus} from '#/platform/sound.types'

import {trackPlayer} from './track-player'

const PATIENCE = 3000

let timer: ReturnType<typeof setInterval> | undefined

/** While offline, some devices wait forever for the rest of a track. A paused track isn't given up. */
export function watchStalls(state: SoundStatus['state'], giveUp: () => void) {
  clearInterval(timer)
  if (state !== 'loading') return
  timer = setInterval(() => {
    if (trackPlayer.isPlaying() && !isInternetAccessible()) giveUp()
  }, PATIENCE)
}
