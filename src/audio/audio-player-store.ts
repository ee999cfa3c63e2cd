import {useStore} from 'zustand'
import {createStore} from 'zustand/vanilla'

import type {QueuedTrack} from './player/queued-track'

interface AudioPlayerState {
  /** The current track, whether it is playing or paused. */
  track?: QueuedTrack
  /** Whether the text-to-speech player is visible. It stays visible while paused. */
  isVoiceOverVisible: boolean
}

export const audioPlayerStore = createStore<AudioPlayerState>(() => ({isVoiceOverVisible: false}))

export const useAudioPlayerStore = <Value>(select: (state: AudioPlayerState) => Value) => useStore(audioPlayerStore, select)
