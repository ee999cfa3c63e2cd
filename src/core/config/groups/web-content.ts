import type {EExternalWebContentModule} from '#/core/config/web-content-modules'

import type {UrlModifier} from './account'

/** The publisher's web pages and on-device web apps that are displayed in the app. */
export interface WebContentConfig {
  externalWebContent: {
    isAvailable: boolean
    /** Whether a push notification can open a URL in a module (a tab of the app). */
    allowDeepLinking: boolean
    mediaPlaybackRequiresUserAction: boolean
    defaultEnv: WebContentModule[]
    onOpenFromForeground: ReopenRule
    /** Initial environment of all modules (the app's tabs) in test builds. Defaults to "production". */
    uatEnvironment?: string
    /**
     * Name of the global function with which the publisher's web pages receive messages from the app. Used if a page doesn't
     * define the default function.
     */
    webviewHandleNativeMessageFunctionName?: string
    /** Changes the start URL of a module. */
    initialUrlModifier?: UrlModifier
  }
  webview: {
    /** Appended to the user agent of web views. Can contain {PLATFORM} {VERSION} {ENV} {IS_TABLET} {IS_PHONE}. */
    userAgent?: string
  }
  sharedStorage: {
    /** Storage quota for the publisher's web pages. */
    allottedSpaceMb: number
    /** Hosts whose pages can use the app's API. "*." matches any subdomain. */
    whitelistedDomains: string[]
    /** Additional hosts in test builds. */
    uatWhitelistedDomains?: string[]
  }
  onDeviceWebapp?: {defaultConfig: OnDeviceWebappModule[]}
  externalLinks: ExternalLink[]
}

/** If the user returns to a module later than this, it opens its home page instead of the last URL. Defaults to an hour. */
export interface ReopenRule {
  urlExpireTimeSeconds?: number
}

export interface WebContentModule {
  key: EExternalWebContentModule
  environments: WebContentEnvironment[]
  onOpenFromForeground?: ReopenRule
}

export interface WebContentEnvironment {
  key: string
  label: string
  homeUrl: string
  /** Token that is added to the user agent of this environment's web views. */
  authKey: string
  onOpenFromForeground?: ReopenRule
}

export interface OnDeviceWebappModule {
  key: EExternalWebContentModule
  environments: {key: string; manifest: OnDeviceWebappManifest}[]
}

/** URL of a signed manifest, and the public key (PEM) to verify it. */
export interface OnDeviceWebappManifest {
  url: string
  publicKey: string
}

export interface ExternalLink {
  title: string
  subtitle?: string
  url: string
  fallbackUrl?: string
}

export const webContentDefaults: WebContentConfig = {
  externalWebContent: {
    isAvailable: false,
    allowDeepLinking: false,
    mediaPlaybackRequiresUserAction: true,
    defaultEnv: [],
    onOpenFromForeground: {},
  },
  webview: {userAgent: undefined},
  sharedStorage: {allottedSpaceMb: 100, whitelistedDomains: []},
  externalLinks: [],
}
