import {config} from '#/core/config/config'
import {sound} from '#/platform/sound'

import {trackPlayer} from './track-player'

/** After this time (in seconds), "previous" restarts the current track. */
const RESTART_AFTER = 4

export function skipToNext() {
  trackPlayer.skipBy(1)
  trackPlayer.play()
}

export function skipToPrevious() {
  if (sound.getStatus().position < RESTART_AFTER) trackPlayer.skipBy(-1)
  else trackPlayer.seekTo(0)
}

export function skipToTrack(index: number) {
  trackPlayer.skipTo(index)
  trackPlayer.play()
}

const jump = (seconds: number) => trackPlayer.seekTo(sound.getStatus().position + seconds)

export const jumpForward = (seconds = config.audioPlayer.forwardJumpInterval) => jump(seconds)
export const jumpBackward = (seconds = config.audioPlayer.backwardJumpInterval) => jump(-seconds)
