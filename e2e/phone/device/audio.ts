import {isIos, later} from './host'
import {NativeModule, SharedRef} from './objects'
import {stub} from './stub'

/** Plays without a sound, and tells what the system would. The library wraps some of these before it uses them. */
class AudioPlayer extends SharedRef {
  private status = {playing: false, isLoaded: false, currentTime: 0, duration: 0, error: null}

  private async tell(change: object) {
    await later(undefined)
    this.emit('playbackStatusUpdate', Object.assign(this.status, change))
  }
  replace({uri}: {uri?: string}) {
    if (uri) void this.tell({isLoaded: true, currentTime: 0, duration: 60})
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
  private isOnLockScreen = false
  setActiveForLockScreen(isActive: boolean) {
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

export const audioModule = stub(Object.assign(new NativeModule(), {AudioPlayer, AudioRecorder}))
