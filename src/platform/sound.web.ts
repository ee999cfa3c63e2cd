import {fileAddress} from './files'
import {NO_SOUND, type RemoteCommand, type Sound, type SoundStatus} from './sound.types'
import {createEmitter} from './subscription'

const statuses = createEmitter<SoundStatus>()
const commands = createEmitter<RemoteCommand>()
const media = new Audio()

const getState = (): SoundStatus['state'] => {
  if (!media.getAttribute('src')) return 'none'
  if (media.error) return 'error'
  if (media.ended) return 'ended'
  if (media.paused) return media.readyState > 0 ? 'ready' : 'loading'
  return media.readyState > 2 ? 'playing' : 'loading'
}

/** If a server doesn't support range requests, Chromium can't seek in its recordings, and would restart them instead. */
const canSeek = () => media.seekable.length > 0 && media.seekable.end(0) > 0

const getStatus = (): SoundStatus => {
  const state = getState()
  if (state === 'none') return NO_SOUND
  const {buffered, currentTime, duration, error} = media
  return {
    state,
    position: currentTime,
    duration: Number.isFinite(duration) ? duration : 0,
    buffered: buffered.length ? buffered.end(buffered.length - 1) : 0,
    canSeek: canSeek(),
    ...(error && {error: error.message}),
  }
}

const report = () => statuses.emit(getStatus())

for (const name of [
  'loadstart',
  'loadedmetadata',
  'playing',
  'pause',
  'waiting',
  'progress',
  'timeupdate',
  'seeked',
  'ended',
  'error',
]) {
  media.addEventListener(name, report)
}

const {mediaSession} = navigator
type Translation = [MediaSessionAction, (details: MediaSessionActionDetails) => RemoteCommand]

const translations: Record<RemoteCommand['type'], Translation> = {
  play: ['play', () => ({type: 'play'})],
  pause: ['pause', () => ({type: 'pause'})],
  next: ['nexttrack', () => ({type: 'next'})],
  previous: ['previoustrack', () => ({type: 'previous'})],
  seek: ['seekto', ({seekTime = 0}) => ({type: 'seek', position: seekTime})],
  'jump-forward': ['seekforward', ({seekOffset}) => ({type: 'jump-forward', interval: seekOffset})],
  'jump-backward': ['seekbackward', ({seekOffset}) => ({type: 'jump-backward', interval: seekOffset})],
}

export const sound: Sound = {
  load: ({url, title, artist, artwork}) => {
    media.src = fileAddress(url)
    if (mediaSession)
      mediaSession.metadata = new MediaMetadata({title, artist, artwork: artwork ? [{src: fileAddress(artwork)}] : []})
  },
  // Browsers reject playback before the first user gesture. The player then stays paused.
  play: () => void media.play().catch(report),
  pause: () => media.pause(),
  seekTo: seconds => {
    const isLoaded = media.readyState > 0
    if (seconds === 0 || !isLoaded || canSeek()) media.currentTime = seconds
  },
  setRate: rate => {
    media.defaultPlaybackRate = rate
    media.playbackRate = rate
  },
  unload: () => {
    media.removeAttribute('src')
    media.load()
    report()
  },
  offerRemoteCommands: types => {
    for (const [type, [action, toCommand]] of Object.entries(translations)) {
      const isOffered = types.includes(type as RemoteCommand['type'])
      mediaSession?.setActionHandler(action, isOffered ? details => commands.emit(toCommand(details)) : null)
    }
  },
  getStatus,
  onStatus: statuses.subscribe,
  onRemoteCommand: commands.subscribe,
}
