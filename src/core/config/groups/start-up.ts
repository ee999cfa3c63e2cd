import type {ELanguage} from '#/core/config/languages'
import {buildSettings} from '#/platform/build-settings'
import {connectivityAddress} from '#/platform/connectivity-address'

/** Who the application is, how it starts and how it tells whether it is on line. */
export interface StartUpConfig {
  appName: string
  /** Fixes the interface language; without it, or empty, the device's first preferred locale decides. */
  defaultLanguage?: ELanguage | ''
  /** App Store id. Without it there is no store review address, and no rate-the-app survey on iOS. */
  appleAppID?: string
  /** Support address; the settings' feedback and contact sections show only with it. */
  contactEmail?: string
  /** Where survey feedback goes, else `contactEmail`; without both there is no survey. */
  surveyEmail?: string
  /** Feedback goes to the backend's contact-form page instead of an e-mail. */
  customerFeedbackForm: boolean
  /** Credits besides the built-in ones. */
  licenses: License[]
  showSplashScreen: boolean
  /** Kinds of device that stay in portrait. */
  lockOrientation: {phone: boolean; tablet: boolean}
  /** Dark status-bar content in both colour modes. */
  persistStatusBarAcrossThemes: boolean
  connectivity: {
    /** Answers status 204 when the device is on line. */
    validationUrl: string
    validationTimeOut: number
    showImageInNoInternetScreen: boolean
  }
  failover: FailoverConfig
  /** The app-open flow redoes its full run when its last one is older than this. */
  openAppFlowLifeTimeMillis: number
  remoteConfig: {
    /** Minimum time between two fetches. */
    cacheTime: number
    /** Time-out of one fetch. */
    fetchTime: number
  }
  header: {
    hasBottomDivider: boolean
    kiosk: {hasBottomDivider: boolean}
    bookmarks: {hasBottomDivider: boolean}
    settings: {hasBottomDivider: boolean}
  }
  /** Width of the loading logo, else the logo's own. */
  customLogoWidth?: number
}

export interface License {
  key: string
  name: string
  licenseName: string
  url: string
  type: 'font' | 'sdk'
}

/** `ENABLED` is the failover mode of the analytics; a `title` makes the start gate show the failover popup. */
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
