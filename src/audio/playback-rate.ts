import {createAction, createReducer} from '@reduxjs/toolkit'

import {config} from '#/core/config/config'
import {reset} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'

interface MediaPlayerState {
  /** One of the configured rates. Undefined until the user selects one. */
  mediaPlayerTrackRate?: string
}

export interface WithMediaPlayer {
  mediaPlayerModal?: MediaPlayerState
}

export const setMediaPlayerTrackRate = createAction<string>('SET_MEDIA_PLAYER_TRACK_RATE')

/** The playback rate that the user has selected. */
export const mediaPlayerSlice = defineSlice({
  name: 'mediaPlayerModal',
  reducer: createReducer<MediaPlayerState>({}, builder =>
    builder.addCase(setMediaPlayerTrackRate, (state, {payload}) => void (state.mediaPlayerTrackRate = payload)),
  ),
  stored: 'unencrypted',
  clearedBy: [reset],
})

/** The playback rate that the user has selected, or the configured default rate. */
export function selectMediaPlayerTrackRate({mediaPlayerModal}: WithMediaPlayer) {
  const {rates, defaultRateIndex} = config.audioPlayer.playerRates
  return mediaPlayerModal?.mediaPlayerTrackRate || (rates[defaultRateIndex] ?? '1.0')
}
