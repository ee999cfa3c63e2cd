/** Changes a URL before it is opened. If the function throws, the original URL is used. */
export type UrlModifier = (url: string) => string | Promise<string>

/** Session, login, user account, and the selection of newspaper and region. */
export interface AccountConfig {
  /** Used if the backend's response has no valid expiry date. */
  defaultSessionExpiresInMillis: number
  /** Sent with every login request. */
  subscriptionType: string
  login: {
    /** Whether the login form accepts e-mail addresses only. Otherwise it accepts user names too. */
    loginValidation: boolean
  }
  /** Whether the app works without user accounts. */
  authenticationLess: boolean
  externalAuth: {
    /** Whether users log in on the publisher's OpenID Connect page in a browser, not in the app's own login form. */
    signInEnabled: boolean
    signUpEnabled?: boolean
    signOutEnabled?: boolean
    signUpLinkLocations: {accountSettings: boolean; signInForm: boolean}
    /** Changes the sign-in URL before the browser opens it. */
    urlModifier?: UrlModifier
    /** Scheme of the URLs that redirect to the app after login and logout. Defaults to the app's own scheme. */
    prefix?: string
  }
  account: {
    manageAccount?: {
      direct?: string
      signUpLinkLocations?: {signInForm?: boolean}
      /** Whether the sign-up page opens in a web view. Otherwise it opens in the browser that is also used for the login. */
      openSignUpLinkInWebview?: boolean
    }
    cancelSubscription?: {direct?: string}
  }
  /** Whether download requests include the device's location. */
  useGeolocation: boolean
  brandproduct: {
    /** Whether the user can choose between several newspapers. */
    multiTitleApp: boolean
  }
  region: {
    /** Whether the user can choose a region. */
    multiRegionApp: boolean
    /** Identifies the publication lists that are fetched if the user can't choose a region. */
    downloadToken: string
  }
}

export const accountDefaults: AccountConfig = {
  defaultSessionExpiresInMillis: 3_600_000,
  subscriptionType: 'ORBEL-DEMO',
  login: {loginValidation: true},
  authenticationLess: false,
  externalAuth: {signInEnabled: false, signUpLinkLocations: {accountSettings: true, signInForm: false}},
  account: {},
  useGeolocation: false,
  brandproduct: {multiTitleApp: false},
  region: {multiRegionApp: true, downloadToken: 'NoDownloadTokenSet'},
}
