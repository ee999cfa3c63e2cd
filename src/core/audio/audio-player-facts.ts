import {createStore} from 'zustand/vanilla'

export interface AudioTrackFacts {
  id: string
  url: string
  title?: string
  artist?: string
  /** URL. Undefined for a picture that is bundled with the app. */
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
  /** State name of the device's track player. */
  state: string
  isPlayerVisible: boolean
  activeTrack?: AudioTrackFacts
  queue: QueuedTrackFacts[]
}

/** A copy of the audio player's state for lower layers. The audio player keeps it up to date. */
export const audioPlayerFacts = createStore<AudioPlayerFacts>(() => ({state: 'none', isPlayerVisible: false, queue: []}))
