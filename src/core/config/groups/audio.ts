export interface AudioConfig {
  audioPlayer: {
    /** Seconds. */
    forwardJumpInterval: number
    backwardJumpInterval: number
    /** The button of the mini player that replaces "close" during playback. */
    secondaryAction: SecondaryAction | 'close'
    enableMediaPlayerAnimation: boolean
    header: {left: 'close' | 'empty'}
    playerRates: {rates: `${number}`[]; defaultRateIndex: number}
    lockScreen: {actions: 'jumpBackAndForward' | 'skipBackAndForward'}
    /** Artwork for tracks that have none. Defaults to the app's icon. */
    fallback?: {artwork?: string}
    /** Seconds between progress events for analytics. If undefined, no progress events are sent. */
    analyticsProgressUpdateIntervalInSeconds?: number
  }
}

export type SecondaryAction = 'jumpForward' | 'jumpBackward' | 'skipNext' | 'skipPrevious'

export const audioDefaults: AudioConfig = {
  audioPlayer: {
    forwardJumpInterval: 15,
    backwardJumpInterval: 15,
    secondaryAction: 'close',
    enableMediaPlayerAnimation: true,
    header: {left: 'close'},
    playerRates: {rates: ['0.5', '0.8', '1.0', '1.5', '2.0'], defaultRateIndex: 2},
    lockScreen: {actions: 'jumpBackAndForward'},
  },
}
