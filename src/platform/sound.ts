import {createAudioPlayer, setAudioModeAsync, type AudioPlayer, type AudioStatus} from 'expo-audio'

import {NO_SOUND, type RemoteCommand, type Sound, type SoundStatus} from './sound.types'
import {createEmitter} from './subscription'

const statuses = createEmitter<SoundStatus>()
const commands = createEmitter<RemoteCommand>()
let player: AudioPlayer | undefined
let hasJumps = false
let status = NO_SOUND

const stateOf = (from: AudioStatus): SoundStatus['state'] => {
  if (from.error) return 'error'
  if (from.didJustFinish) return 'ended'
  if (from.isBuffering) return 'loading'
  if (from.playing) return 'playing'
  return from.isLoaded ? 'ready' : 'loading'
}

const report = (next: SoundStatus) => {
  status = next
  statuses.emit(next)
}

function createPlayer() {
  // Between two tracks iOS would take an application in the background for silent, and stop it.
  const created = createAudioPlayer(null, {updateInterval: 500, keepAudioSessionActive: true})
  created.addListener('playbackStatusUpdate', from => {
    if (status.state === 'none') return
    report({
      state: stateOf(from),
      position: from.currentTime,
      duration: from.duration,
      buffered: 0,
      ...(from.error && {error: from.error}),
    })
  })
  return created
}

/** The lock screen plays, pauses and seeks by itself; it has no buttons for other tracks. */
export const sound: Sound = {
  load: ({url, headers, title, artist, artwork}) => {
    // Reading aloud leaves another mode behind.
    void setAudioModeAsync({playsInSilentMode: true, shouldPlayInBackground: true, interruptionMode: 'doNotMix'})
    player ??= createPlayer()
    report({...NO_SOUND, state: 'loading'})
    player.replace({uri: url, headers})
    player.setActiveForLockScreen(
      true,
      {title, artist, artworkUrl: artwork},
      {showSeekForward: hasJumps, showSeekBackward: hasJumps},
    )
  },
  play: () => player?.play(),
  pause: () => player?.pause(),
  seekTo: seconds => void player?.seekTo(seconds),
  setRate: rate => player?.setPlaybackRate(rate),
  unload: () => {
    // One player serves for good: the system goes on playing those that are only let go.
    player?.pause()
    player?.setActiveForLockScreen(false)
    report(NO_SOUND)
  },
  offerRemoteCommands: types => void (hasJumps = types.includes('jump-forward')),
  getStatus: () => status,
  onStatus: statuses.subscribe,
  onRemoteCommand: commands.subscribe,
}
