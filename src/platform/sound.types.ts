import type {Unsubscribe} from './subscription'

export type SoundSource = {
  url: string
  headers?: Record<string, string>
  /** For the lock screen and the notification. */
  title?: string
  artist?: string
  artwork?: string
}

export type SoundStatus = {
  /** "loading" also while it waits for more in the middle; "ready" is paused. */
  state: 'none' | 'loading' | 'ready' | 'playing' | 'ended' | 'error'
  /** Seconds. */
  position: number
  duration: number
  /** 0 where the device doesn't tell. */
  buffered: number
  error?: string
}

/** What headsets, lock screen and notification ask for. */
export type RemoteCommand =
  | {type: 'play' | 'pause' | 'next' | 'previous'}
  | {type: 'seek'; position: number}
  | {type: 'jump-forward' | 'jump-backward'; interval?: number}

/** The one sound that the device plays at a time; queues are made above it. */
export type Sound = {
  load: (source: SoundSource) => void
  play: () => void
  pause: () => void
  seekTo: (seconds: number) => void
  setRate: (rate: number) => void
  /** Stops and forgets what was loaded. */
  unload: () => void
  /** Which buttons lock screen, notification and headset have, as far as the system knows them. */
  offerRemoteCommands: (types: RemoteCommand['type'][]) => void
  getStatus: () => SoundStatus
  onStatus: (listener: (status: SoundStatus) => void) => Unsubscribe
  onRemoteCommand: (listener: (command: RemoteCommand) => void) => Unsubscribe
}

export const NO_SOUND: SoundStatus = {state: 'none', position: 0, duration: 0, buffered: 0}
