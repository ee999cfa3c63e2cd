import {NO_SOUND, type RemoteCommand, type Sound, type SoundSource, type SoundStatus} from './sound.types'
import {createEmitter} from './subscription'

const statuses = createEmitter<SoundStatus>()
const commands = createEmitter<RemoteCommand>()
let status = NO_SOUND

const change = (next: Partial<SoundStatus>) => {
  status = {...status, ...next}
  statuses.emit(status)
}

/** Simulates a player. The playback position advances only when a test calls `pass()`. */
export const mockPlayer = {
  source: undefined as SoundSource | undefined,
  remoteCommands: [] as RemoteCommand['type'][],
  rate: 1,
  duration: 60,
  /** If true, loading a track never finishes. */
  isStalled: false,
  pass: (seconds: number) => {
    if (status.state !== 'playing') return
    const position = Math.min(status.duration, status.position + seconds * mockPlayer.rate)
    change({position})
    if (position === status.duration) mockPlayer.end()
  },
  end: () => change({state: 'ended'}),
  /** Simulates an empty buffer. */
  stall: () => change({state: 'loading'}),
  fail: (error: string) => change({state: 'error', error}),
  press: commands.emit,
}

export const sound: Sound = {
  load: source => {
    mockPlayer.source = source
    status = NO_SOUND
    if (mockPlayer.isStalled) return mockPlayer.stall()
    change({state: 'ready', duration: mockPlayer.duration, buffered: mockPlayer.duration})
  },
  play: () => {
    if (status.state !== 'none' && !mockPlayer.isStalled)
      change({state: 'playing', ...(status.state === 'ended' && {position: 0})})
  },
  pause: () => {
    if (status.state === 'playing') change({state: 'ready'})
  },
  seekTo: position => change({position}),
  setRate: rate => void (mockPlayer.rate = rate),
  unload: () => {
    mockPlayer.source = undefined
    change({...NO_SOUND, error: undefined})
  },
  offerRemoteCommands: types => void (mockPlayer.remoteCommands = types),
  getStatus: () => status,
  onStatus: statuses.subscribe,
  onRemoteCommand: commands.subscribe,
}
