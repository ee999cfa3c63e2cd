import {isAway} from './app-state'
import {isIos, later} from './host'
import {NativeModule, SharedRef} from './objects'
import {ownModules} from './own-modules'
import {stub} from './stub'

const players: AudioPlayer[] = []

/** Plays without a sound, and tells what the system would. The library wraps some of these before it uses them. */
class AudioPlayer extends SharedRef {
  status = {playing: false, isLoaded: false, currentTime: 0, duration: 0, error: null}
  private isInterrupted = false

  constructor() {
    super()
    players.push(this)
  }

  private async tell(change: object) {
    await later(undefined)
    this.emit('playbackStatusUpdate', Object.assign(this.status, change))
  }
  replace({uri}: {uri?: string}) {
    if (uri) void this.tell({isLoaded: true, currentTime: 0, duration: 60})
    // Only iOS takes a player's sound away.
    else if (isIos) this.status.isLoaded = false
  }
  play() {
    void this.tell({playing: true})
  }
  pause() {
    void this.tell({playing: false})
  }
  async seekTo(currentTime: number) {
    await this.tell({currentTime})
  }
  setPlaybackRate() {}
  interrupt() {
    this.isInterrupted = this.status.playing
    this.pause()
  }
  /** Whatever the application has done with it meanwhile. */
  goOn() {
    if (this.isInterrupted && this.status.isLoaded) void this.tell(Object.assign(this.status, {playing: true}))
    this.isInterrupted = false
  }
  fail(error: string) {
    this.status.playing = false
    this.emit('playbackStatusUpdate', {...this.status, error})
  }
  private isOnLockScreen = false
  setActiveForLockScreen(isActive: boolean) {
    if (isActive && !isIos && isAway()) throw new Error('ForegroundServiceStartNotAllowedException')
    if (isActive && this.isOnLockScreen)
      throw new Error(isIos ? 'iOS would answer each press on a headset twice' : 'Session ID must be unique. ID=')
    // iOS goes on answering the headset.
    this.isOnLockScreen = isActive || (isIos && this.isOnLockScreen)
  }
  updateLockScreenMetadata() {}
}

class AudioRecorder extends SharedRef {
  prepareToRecordAsync() {}
}

/** While the reader talks to somebody nothing plays. */
export const calls = {
  ring: () => players.forEach(player => player.interrupt()),
  hangUp: () => players.forEach(player => player.goOn()),
}

/** An iPhone takes care of what plays, Android only tells of it. */
export const loseHeadset = () => (isIos ? players.forEach(player => player.pause()) : ownModules.OrbelHeadset?.emit('onGone'))

export const loseTrack = () => players.forEach(player => player.fail('The recording is lost'))

export const isSounding = () => players.some(({status}) => status.playing)

export const audioModule = stub(Object.assign(new NativeModule(), {AudioPlayer, AudioRecorder}))
