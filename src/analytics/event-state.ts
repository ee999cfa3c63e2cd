import type {EAppOpenedBy} from '#/core/navigation/app-opened-by'

export type AnalyticsData = Record<string, unknown>

export interface AnalyticsUserData {
  subscriptionReference: string
  subscriptionUserReference: string
  subscriptionType: string
  authenticationProvider: string
}

export interface AppInfo {
  appName: string
  appVersion: string
}

export interface AppContext {
  openedBy: EAppOpenedBy
  openedByDetails: string
  failoverModeEnabled: boolean
  orientation?: string
}

export interface DeviceInfo {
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

/** The user's preferences at the time when an event is passed to the engines. */
interface UserPreferences {
  userProfileValues?: unknown
  preferredReadingFormat?: unknown
  region?: {code?: string; name?: string}
}

/** The data that engines receive with every event, in addition to its parameters. */
export interface AnalyticsEventState {
  eventData?: AnalyticsData
  deviceContext: {
    app: AppInfo
    appContext: AppContext & {currentRouteName: string; mediaPlayer: string; userPreference?: string; mode?: string}
    device: DeviceInfo
    preferences: Pick<UserPreferences, 'preferredReadingFormat' | 'region'>
  }
  userData: AnalyticsUserData & Pick<UserPreferences, 'userProfileValues'>
  contentItemContextData?: AnalyticsData
  customData: Record<string, string | null>
}
