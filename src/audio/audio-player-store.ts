import {useStore} from 'zustand'
import {createStore} from 'zustand/vanilla'

import type {QueuedTrack} from './player/queued-track'

interface AudioPlayerState {
  /** The one that plays, or waits to. */
  track?: QueuedTrack
  /** The device reads an article aloud, or pauses in it. */
  isVoiceOverVisible: boolean
}

export const audioPlayerStore = createStore<AudioPlayerState>(() => ({isVoiceOverVisible: false}))

export const useAudioPlayerStore = <Value>(select: (state: AudioPlayerState) => Value) => useStore(audioPlayerStore, select)
