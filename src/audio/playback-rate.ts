import {createAction, createReducer} from '@reduxjs/toolkit'

import {config} from '#/core/config/config'
import {reset} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'

interface MediaPlayerState {
  /** As the list of rates names it; nothing before the first choice. */
  mediaPlayerTrackRate?: string
}

export interface WithMediaPlayer {
  mediaPlayerModal?: MediaPlayerState
}

export const setMediaPlayerTrackRate = createAction<string>('SET_MEDIA_PLAYER_TRACK_RATE')

export const mediaPlayerSlice = defineSlice({
  name: 'mediaPlayerModal',
  reducer: createReducer<MediaPlayerState>({}, builder =>
    builder.addCase(setMediaPlayerTrackRate, (state, {payload}) => void (state.mediaPlayerTrackRate = payload)),
  ),
  stored: 'plain',
  clearedBy: [reset],
})

/** The speed that the reader chose last. */
export function selectMediaPlayerTrackRate({mediaPlayerModal}: WithMediaPlayer) {
  const {rates, defaultRateIndex} = config.audioPlayer.playerRates
  return mediaPlayerModal?.mediaPlayerTrackRate || (rates[defaultRateIndex] ?? '1.0')
}
