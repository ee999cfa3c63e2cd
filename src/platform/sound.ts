import {createAudioPlayer, setAudioModeAsync, type AudioPlayer, type AudioStatus} from 'expo-audio'

import {NO_SOUND, type RemoteCommand, type Sound, type SoundStatus} from './sound.types'
import {createEmitter} from './subscription'

const statuses = createEmitter<SoundStatus>()
const commands = createEmitter<RemoteCommand>()
let player: AudioPlayer | undefined
let status = NO_SOUND

const stateOf = (from: AudioStatus): SoundStatus['state'] => {
  if (from.error) return 'error'
  if (from.didJustFinish) return 'ended'
  if (from.playing) return 'playing'
  return from.isLoaded ? 'ready' : 'loading'
}

const report = (next: SoundStatus) => {
  status = next
  statuses.emit(next)
}

const createPlayer = () => {
  void setAudioModeAsync({playsInSilentMode: true, shouldPlayInBackground: true, interruptionMode: 'doNotMix'})
  const created = createAudioPlayer(null, {updateInterval: 500})
  created.addListener('playbackStatusUpdate', from =>
    report({
      state: stateOf(from),
      position: from.currentTime,
      duration: from.duration,
      buffered: from.duration,
      ...(from.error && {error: from.error}),
    }),
  )
  return created
}

/** The lock screen plays, pauses and seeks by itself; it has no buttons for other tracks. */
export const sound: Sound = {
  load: ({url, headers, title, artist, artwork}) => {
    player ??= createPlayer()
    report({...NO_SOUND, state: 'loading'})
    player.replace({uri: url, headers})
    player.setActiveForLockScreen(true, {title, artist, artworkUrl: artwork}, {showSeekForward: true, showSeekBackward: true})
  },
  play: () => player?.play(),
  pause: () => player?.pause(),
  seekTo: seconds => void player?.seekTo(seconds),
  setRate: rate => player?.setPlaybackRate(rate),
  unload: () => {
    player?.setActiveForLockScreen(false)
    player?.remove()
    player = undefined
    report(NO_SOUND)
  },
  getStatus: () => status,
  onStatus: statuses.subscribe,
  onRemoteCommand: commands.subscribe,
}
