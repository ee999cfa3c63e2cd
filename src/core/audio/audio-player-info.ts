import {createStore} from 'zustand/vanilla'

export interface AudioTrackInfo {
  id: string
  url: string
  title?: string
  artist?: string
  /** URL of the cover image. Undefined if the image is bundled with the app. */
  artwork?: string
  album?: string
  description?: string
  date?: string
  genre?: string
}

export interface QueuedTrackInfo {
  id: string
  isActive: boolean
}

interface AudioPlayerInfo {
  /** Playback state, such as "playing", "loading" or "ended". */
  state: string
  isPlayerVisible: boolean
  activeTrack?: AudioTrackInfo
  queue: QueuedTrackInfo[]
}

/** A copy of the audio player's state for modules that can't import the audio player. The audio player keeps it up to date. */
export const audioPlayerInfo = createStore<AudioPlayerInfo>(() => ({state: 'none', isPlayerVisible: false, queue: []}))
