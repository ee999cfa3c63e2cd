import {createStore} from 'zustand/vanilla'

export interface AudioTrackFacts {
  id: string
  url: string
  title?: string
  artist?: string
  /** An address; absent for a picture of the application's own. */
  artwork?: string
  album?: string
  description?: string
  date?: string
  genre?: string
}

export interface QueuedTrackFacts {
  id: string
  isActive: boolean
}

interface AudioPlayerFacts {
  /** As the device's track player names it. */
  state: string
  isPlayerVisible: boolean
  activeTrack?: AudioTrackFacts
  queue: QueuedTrackFacts[]
}

/** Kept current by the audio player, for those who lie below it. */
export const audioPlayerFacts = createStore<AudioPlayerFacts>(() => ({state: 'none', isPlayerVisible: false, queue: []}))
