export interface AudioConfig {
  audioPlayer: {
    /** Seconds. */
    forwardJumpInterval: number
    backwardJumpInterval: number
    /** Second control of the mini player. */
    secondaryAction: SecondaryAction | 'close'
    enableMediaPlayerAnimation: boolean
    header: {left: 'close' | 'empty'}
    playerRates: {rates: `${number}`[]; defaultRateIndex: number}
    lockScreen: {actions: 'jumpBackAndForward' | 'skipBackAndForward'}
    /** Artwork of tracks without their own, else the application's icon. */
    fallback?: {artwork?: string}
    /** Seconds between progress events, else the player's own interval. */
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
