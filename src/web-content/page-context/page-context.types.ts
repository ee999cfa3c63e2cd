import type {AudioTrackInfo, QueuedTrackInfo} from '#/core/audio/audio-player-info'

/** The context that every web page in the app receives. Pages rely on these field names. */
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
    /** Seconds since 1970, or null if the token doesn't expire. */
    tokenExpiry?: number | null
    tokens: Record<string, {token: string; expiry: number | null}>
    cmpInfo: {cmpType: string; userData?: unknown}
  }
  audioPlayer: {
    state: string
    isPlayerVisible: boolean
    activeTrack?: AudioTrackInfo
    queue: QueuedTrackInfo[]
  }
  safeAreaInsets: {top: number; right: number; bottom: number; left: number}
  /** Whether the user sees the page. Only set for pages of editions. */
  isVisible?: boolean
}
