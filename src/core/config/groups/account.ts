/** Rewrites an address, at once or later; when it fails, the address goes out as it was. */
export type UrlModifier = (url: string) => string | Promise<string>

/** Session, signing in, account, and which title and region the reader gets. */
export interface AccountConfig {
  /** Expiry of a session whose reply has no valid date. */
  defaultSessionExpiresInMillis: number
  /** Sent with logins. */
  subscriptionType: string
  login: {
    /** The login form takes e-mail addresses only, else user names too. */
    loginValidation: boolean
  }
  /** The title has no reader accounts. */
  authenticationLess: boolean
  externalAuth: {
    /** Sign in by OpenID Connect in the authentication browser instead of the application's own form. */
    signInEnabled: boolean
    signUpEnabled?: boolean
    signOutEnabled?: boolean
    signUpLinkLocations: {accountSettings: boolean; signInForm: boolean}
    /** Changes the sign-in address before the browser opens it. */
    urlModifier?: UrlModifier
    /** App-link prefix of the return addresses, else the application's own. */
    prefix?: string
  }
  account: {
    manageAccount?: {
      direct?: string
      signUpLinkLocations?: {signInForm?: boolean}
      /** Else it opens in the browser that is made for signing in. */
      openSignUpLinkInWebview?: boolean
    }
    cancelSubscription?: {direct?: string}
  }
  /** Download requests carry the device's position. */
  useGeolocation: boolean
  brandproduct: {
    /** The reader chooses one of several titles of the backend. */
    multiTitleApp: boolean
  }
  region: {
    /** The reader chooses a region. */
    multiRegionApp: boolean
    /** Download token of the editions when there is one region. */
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
