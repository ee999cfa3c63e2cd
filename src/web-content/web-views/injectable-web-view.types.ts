import type {ExternalWebContentMessage} from '#/web-content/message.types'

/** Lets other parts of the app control the current page of a web view. */
export interface InjectableWebViewHandle {
  injectJavaScript: (script: string) => void
  /**
   * Delivers a message to the page. If `recipientUrl` is set, the message is delivered only if the page has the same origin.
   * Throws if the message can't be serialized.
   */
  callWebviewFunction: (message: ExternalWebContentMessage, recipientUrl?: string) => void
  clearWebviewLocalStorage: () => void
  /** Loads the URL in place of the current page, unless the page already has exactly this URL. */
  goBackIfNotOn: (url?: string) => void
  goBack: () => void
  stopLoading: () => void
}
