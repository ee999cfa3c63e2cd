import type {EExternalWebContentModule} from '#/core/config/web-content-modules'

import type {UrlModifier} from './account'

/** Hosted pages and on-device web apps. */
export interface WebContentConfig {
  externalWebContent: {
    isAvailable: boolean
    /** A push message may open a web address inside a module. */
    allowDeepLinking: boolean
    mediaPlaybackRequiresUserAction: boolean
    defaultEnv: WebContentModule[]
    onOpenFromForeground: ReopenRule
    /** Environment that every module starts on in a test build, else "production". */
    uatEnvironment?: string
    /** Page function that gets the application's messages where the page has no receiver of the application's own. */
    webviewHandleNativeMessageFunctionName?: string
    /** Changes a module's start address. */
    initialUrlModifier?: UrlModifier
  }
  webview: {
    /** Appended to the user agent of page views; fills in {PLATFORM} {VERSION} {ENV} {IS_TABLET} {IS_PHONE}. */
    userAgent?: string
  }
  sharedStorage: {
    /** Quota of hosted pages. */
    allottedSpaceMb: number
    /** Host patterns of the pages that may use the application's services; "*." stands for any subdomain. */
    whitelistedDomains: string[]
    /** More of them in test builds. */
    uatWhitelistedDomains?: string[]
  }
  onDeviceWebapp?: {defaultConfig: OnDeviceWebappModule[]}
  externalLinks: ExternalLink[]
}

/** How long a module's last visited address is reopened on return; an hour when absent. */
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
  /** Token that the environment's page views add to their user agent. */
  authKey: string
  onOpenFromForeground?: ReopenRule
}

export interface OnDeviceWebappModule {
  key: EExternalWebContentModule
  environments: {key: string; manifest: OnDeviceWebappManifest}[]
}

/** Address of a signed manifest, and the public key (PEM) that verifies it. */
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
