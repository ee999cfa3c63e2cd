import type {ELanguage} from '#/core/config/languages'
import {buildSettings} from '#/platform/build-settings'
import {connectivityAddress} from '#/platform/connectivity-address'

/** The app's name and contact data, its startup, and the connectivity check. */
export interface StartUpConfig {
  appName: string
  /** Language of the app. If undefined or empty, the device's preferred locale is used. */
  defaultLanguage?: ELanguage | ''
  /** Without this App Store id, there is no link to the store and no rate-the-app survey on iOS. */
  appleAppID?: string
  /** Support address. Without it, the settings have no feedback and contact sections. */
  contactEmail?: string
  /** Recipient of survey feedback. Defaults to `contactEmail`. The survey is disabled if neither is set. */
  surveyEmail?: string
  /** Whether feedback opens the backend's contact form instead of an e-mail. */
  customerFeedbackForm: boolean
  /** Added to the built-in credits. */
  licenses: License[]
  showSplashScreen: boolean
  /** Device types that are locked to portrait. */
  lockOrientation: {phone: boolean; tablet: boolean}
  /** Whether the status bar has dark content in both color modes. */
  persistStatusBarAcrossThemes: boolean
  connectivity: {
    /** Responds with status 204 if the device is online. */
    validationUrl: string
    validationTimeOut: number
    showImageInNoInternetScreen: boolean
  }
  failover: FailoverConfig
  /**
   * In milliseconds. If the last full refresh is older than this, opening the app also refreshes the session and the profile
   * values, not only the lists of editions.
   */
  openAppFlowLifeTimeMillis: number
  remoteConfig: {
    /** Minimum time between two fetches, in milliseconds. */
    cacheTime: number
    /** Timeout of a fetch, in milliseconds. */
    fetchTime: number
  }
  header: {
    hasBottomDivider: boolean
    kiosk: {hasBottomDivider: boolean}
    bookmarks: {hasBottomDivider: boolean}
    settings: {hasBottomDivider: boolean}
  }
  /** Width of the loading logo. Defaults to the width of the image. */
  customLogoWidth?: number
}

export interface License {
  key: string
  name: string
  licenseName: string
  url: string
  type: 'font' | 'sdk'
}

/**
 * Settings for an outage. If `ENABLED` is true, all analytics events report the outage. If there is a `title`, the app shows a
 * popup about the outage when it starts.
 */
export interface FailoverConfig {
  ENABLED?: boolean
  title?: string
  description?: string
  actionlink?: string
  actionlinkMessage?: string
}

export const startUpDefaults: StartUpConfig = {
  appName: buildSettings.APP_NAME,
  appleAppID: undefined,
  contactEmail: undefined,
  surveyEmail: undefined,
  customerFeedbackForm: false,
  licenses: [],
  showSplashScreen: false,
  lockOrientation: {phone: true, tablet: false},
  persistStatusBarAcrossThemes: false,
  connectivity: {
    validationUrl: connectivityAddress,
    validationTimeOut: 1000,
    showImageInNoInternetScreen: false,
  },
  failover: {ENABLED: false},
  openAppFlowLifeTimeMillis: 3_600_000,
  remoteConfig: {cacheTime: 43_200_000, fetchTime: 3000},
  header: {
    hasBottomDivider: true,
    kiosk: {hasBottomDivider: true},
    bookmarks: {hasBottomDivider: true},
    settings: {hasBottomDivider: true},
  },
}
