import type {ReactNode, Ref} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'

import type {ColorScheme} from '#/platform/appearance.types'

export type PageMessage = {
  data: string
  /** Of the page that sent it; empty or "null" for some pages from files. */
  url: string
}

export type PageLoadRequest = {
  url: string
  /** The page that the view shows, where the system tells it. */
  mainDocumentURL?: string
  /** iOS alone tells what caused it. */
  navigationType?: 'click' | (string & {})
}

type PageNavigation = {url: string; canGoBack: boolean}

export type PageError = {code: number; domain?: string; description: string}

export type PageHttpError = {statusCode: number; description: string}

export type PageViewHandle = {
  /** Runs the script in the page that is shown. */
  injectJavaScript: (script: string) => void
  reload: () => void
  goBack: () => void
  stopLoading: () => void
}

export type PageViewProps = {
  ref?: Ref<PageViewHandle>
  uri: string
  /** Sent with the first request alone. */
  headers?: Record<string, string>
  testID?: string
  accessibilityLabel?: string
  /** Its screen isn't the one that is shown. In a browser its news would be read out all the same. */
  isCovered?: boolean
  style?: StyleProp<ViewStyle>
  /** Follows the system's own user agent. */
  userAgentAddition?: string
  /** Run in every document before its content, in the main frame only. */
  injectedJavaScriptBeforeContentLoaded?: string
  /** Run in every document after it has loaded, in the main frame only. */
  injectedJavaScript?: string
  /** What the page is told where it asks for the reader's scheme; phones tell it themselves. */
  colorScheme?: ColorScheme

  /** Beginnings of the addresses that load here, "https://*"; others go to the system. */
  originWhitelist?: string[]
  /** For pages from files: what they may read. */
  allowingReadAccessToURL?: string
  allowFileAccess?: boolean
  allowFileAccessFromFileURLs?: boolean
  allowUniversalAccessFromFileURLs?: boolean

  /** iOS: the application's own cookies, too. */
  sharedCookiesEnabled?: boolean
  /** Android: cookies of other sites within the page. */
  thirdPartyCookiesEnabled?: boolean

  mediaPlaybackRequiresUserAction?: boolean
  allowsBackForwardNavigationGestures?: boolean
  /** Of a link that is held, on iOS. */
  allowsLinkPreview?: boolean
  webviewDebuggingEnabled?: boolean
  bounces?: boolean
  /** A page made for the whole view isn't zoomed or moved by the system. */
  scalesPageToFit?: boolean

  /** From the page that was loaded, never from frames within it. */
  onMessage?: (message: PageMessage) => void
  onShouldStartLoadWithRequest?: (request: PageLoadRequest) => boolean
  onNavigationStateChange?: (navigation: PageNavigation) => void
  /** 0 to 1. */
  onLoadProgress?: (progress: number) => void
  onLoadEnd?: () => void
  onError?: (error: PageError) => void
  onHttpError?: (error: PageHttpError) => void
  /** The page asks for a window of its own. */
  onOpenWindow?: (request: {targetUrl: string}) => void
  /** The page hands over a file to keep. Android saves it by itself. */
  onFileDownload?: (request: {downloadUrl: string}) => void
  /** The system ended the page's process. */
  onContentProcessDidTerminate?: () => void
  /** A finger comes down on the page. */
  onTouchStart?: () => void
  onScroll?: (position: {x: number; y: number}) => void
  /** Laid over the page when it could not be loaded, until the next load. */
  renderError?: () => ReactNode
}
