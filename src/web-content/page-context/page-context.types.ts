import type {AudioTrackFacts, QueuedTrackFacts} from '#/core/audio/audio-player-facts'

/** What a hosted page knows without asking. Pages read these names. */
export interface WebviewContext {
  system: {
    platformVersion: string
    appVersion: string
    isTablet: boolean
    systemName: string
    systemVersion: string
    hasNotch: boolean
    hasIsland: boolean
    bundleId: string
  }
  settings: {
    fontScale: number
    region: {description: string; value: string}
    notificationsAllowed: boolean
  }
  user: {
    loggedIn: boolean
    additionalInfo: Record<string, unknown>
    analyticsInfo: Record<string, unknown>
    token?: string
    /** Seconds since 1970; null for a token without an end. */
    tokenExpiry?: number | null
    tokens: Record<string, {token: string; expiry: number | null}>
    cmpInfo: {cmpType: string; userData?: unknown}
  }
  audioPlayer: {
    state: string
    isPlayerVisible: boolean
    activeTrack?: AudioTrackFacts
    queue: QueuedTrackFacts[]
  }
  safeAreaInsets: {top: number; right: number; bottom: number; left: number}
  /** Told to the pages of an edition only. */
  isVisible?: boolean
}
