import {createAudioPlayer, setAudioModeAsync, type AudioPlayer, type AudioStatus} from 'expo-audio'

import {createSeeker} from './create-seeker'
import {NO_SOUND, type RemoteCommand, type Sound, type SoundStatus} from './sound.types'
import {createEmitter} from './subscription'

const statuses = createEmitter<SoundStatus>()
const commands = createEmitter<RemoteCommand>()
let player: AudioPlayer | undefined
let hasJumps = false
let status = NO_SOUND
const seeker = createSeeker(
  async seconds => player?.seekTo(seconds),
  () => status.duration > 0,
)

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
      position: seeker.getPosition(from.currentTime),
      duration: from.duration,
      buffered: 0,
      ...(from.error && {error: from.error}),
    })
    seeker.goOn()
  })
  return created
}

/** The lock screen plays, pauses and seeks by itself; it has no buttons for other tracks. */
export const sound: Sound = {
  load: ({url, headers, title, artist, artwork}) => {
    // Reading aloud leaves another mode behind.
    void setAudioModeAsync({playsInSilentMode: true, shouldPlayInBackground: true, interruptionMode: 'doNotMix'})
    player ??= createPlayer()
    seeker.forget()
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
  seekTo: position => {
    if (status.state === 'none') return
    seeker.goTo(position)
    report({...status, position})
  },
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
