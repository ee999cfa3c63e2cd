import type {EAppOpenedBy} from '#/core/navigation/app-opened-by'

export type Facts = Record<string, unknown>

export interface AnalyticsUserData {
  subscriptionReference: string
  subscriptionUserReference: string
  subscriptionType: string
  authenticationProvider: string
}

export interface AppFacts {
  appName: string
  appVersion: string
}

export interface AppContext {
  openedBy: EAppOpenedBy
  openedByDetails: string
  failoverModeEnabled: boolean
  orientation?: string
}

export interface DeviceFacts {
  UDID: string
  deviceType: string
  os: string
  brand: string
  model: string
  screenWidth: number
  screenHeight: number
  networkStatus?: 'online' | 'offline'
  networkType?: string
}

/** Preferences of the user, read when an event is passed to the engines. */
export interface ReaderFacts {
  userProfileValues?: unknown
  preferredReadingFormat?: unknown
  region?: {code?: string; name?: string}
}

/** What engines receive in addition to the parameters of an event. */
export interface AnalyticsEventState {
  eventData?: Facts
  deviceContext: {
    app: AppFacts
    appContext: AppContext & {currentRouteName: string; mediaPlayer: string; userPreference?: string; mode?: string}
    device: DeviceFacts
    preferences: Pick<ReaderFacts, 'preferredReadingFormat' | 'region'>
  }
  userData: AnalyticsUserData & Pick<ReaderFacts, 'userProfileValues'>
  contentItemContextData?: Facts
  customData: Record<string, string | null>
}
