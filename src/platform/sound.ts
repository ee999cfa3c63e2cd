import {requireOptionalNativeModule} from 'expo'
import {
  createAudioPlayer,
  setAudioModeAsync,
  setIsAudioActiveAsync,
  type AudioMetadata,
  type AudioPlayer,
  type AudioStatus,
} from 'expo-audio'
import {Platform} from 'react-native'

import {createSeeker} from './create-seeker'
import {NO_SOUND, type RemoteCommand, type Sound, type SoundStatus} from './sound.types'
import {createEmitter} from './subscription'

type Headset = {addListener: (event: 'onGone', listener: () => void) => void}

const isIos = Platform.OS === 'ios'
/** Delay in milliseconds before the audio session is deactivated, because the next track may start soon. */
const DEACTIVATION_DELAY = 1000

/**
 * Reports disconnected headphones on Android, so that playback can be paused. iOS pauses it by itself, and so will version 58 of
 * `expo-audio` on Android.
 */
const headset = requireOptionalNativeModule<Headset>('OrbelHeadset')

const statuses = createEmitter<SoundStatus>()
const commands = createEmitter<RemoteCommand>()
let player: AudioPlayer | undefined
let hasJumps = false
let isOnLockScreen = false
let deactivationTimer: ReturnType<typeof setTimeout> | undefined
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
  // Without an active audio session between two tracks, iOS would suspend the app in the background.
  const created = createAudioPlayer(null, {updateInterval: 500, keepAudioSessionActive: true})
  created.addListener('playbackStatusUpdate', from => {
    // After a phone call, Android resumes playback, even if the user has closed the player in the meantime.
    if (status.state === 'none') return void (from.playing && created.pause())
    report({
      state: stateOf(from),
      position: seeker.getPosition(from.currentTime),
      duration: from.duration,
      buffered: 0,
      canSeek: true,
      ...(from.error && {error: from.error}),
    })
    seeker.continueSeeking()
  })
  headset?.addListener('onGone', () => created.pause())
  return created
}

function showOnLockScreen(current: AudioPlayer, metadata: AudioMetadata) {
  // A second call of `setActiveForLockScreen()` would make iOS handle each headset button twice, and may crash the app on
  // Android.
  if (isOnLockScreen) return current.updateLockScreenMetadata(metadata)
  isOnLockScreen = true
  current.setActiveForLockScreen(true, metadata, {showSeekForward: hasJumps, showSeekBackward: hasJumps})
}

/** Deactivates the audio session, so that iOS resumes the audio of other apps. */
async function deactivateAudioSession() {
  const {isSpeakingAsync} = await import('expo-speech')
  const isSpeaking = await isSpeakingAsync()
  if (!isSpeaking && status.state === 'none') await setIsAudioActiveAsync(false)
}

/**
 * Removes the player from the lock screen, unless the caller loads another track right after this call. While the app is in the
 * background, Android doesn't let a removed player return to the lock screen.
 */
async function removeFromLockScreen(androidPlayer: AudioPlayer) {
  await Promise.resolve()
  if (status.state !== 'none') return
  androidPlayer.setActiveForLockScreen(false)
  isOnLockScreen = false
}

/**
 * iOS keeps the playback controls on the lock screen even after playback has stopped. This unloads the track, so that the
 * controls have nothing to play.
 */
function unloadTrack(iosPlayer: AudioPlayer) {
  iosPlayer.replace({})
  iosPlayer.updateLockScreenMetadata({title: '', artist: ''})
  clearTimeout(deactivationTimer)
  deactivationTimer = setTimeout(() => void deactivateAudioSession().catch(() => undefined), DEACTIVATION_DELAY)
}

/**
 * `expo-audio` handles play, pause and seek on the lock screen itself. It doesn't support buttons for the next and the previous
 * track.
 */
export const sound: Sound = {
  load: ({url, headers, title, artist, artwork}) => {
    // Set for each track, because text-to-speech uses a different audio mode.
    void setAudioModeAsync({playsInSilentMode: true, shouldPlayInBackground: true, interruptionMode: 'doNotMix'})
    player ??= createPlayer()
    clearTimeout(deactivationTimer)
    seeker.cancel()
    report({...NO_SOUND, state: 'loading'})
    // On iOS, if the player is playing, `replace()` starts the new track as soon as it has loaded, even if the user has pressed
    // pause in the meantime. So the player is paused first.
    if (isIos) player.pause()
    player.replace({uri: url, headers})
    showOnLockScreen(player, {title, artist, artworkUrl: artwork})
  },
  play: () => {
    try {
      player?.play()
    } catch (error) {
      console.warn('The system refused to play audio, for example because of a phone call:', error)
    }
  },
  pause: () => player?.pause(),
  seekTo: position => {
    if (status.state === 'none') return
    seeker.seekTo(position)
    report({...status, position})
  },
  setRate: rate => player?.setPlaybackRate(rate),
  unload: () => {
    // A released player would continue to play. So the player is only paused, and reused for the next track.
    if (!player) return
    player.pause()
    if (isIos) unloadTrack(player)
    else void removeFromLockScreen(player)
    report(NO_SOUND)
  },
  offerRemoteCommands: types => void (hasJumps = types.includes('jump-forward')),
  getStatus: () => status,
  onStatus: statuses.subscribe,
  onRemoteCommand: commands.subscribe,
}
