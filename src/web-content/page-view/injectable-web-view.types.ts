import type {ExternalWebContentMessage} from '#/web-content/message.types'

/** What other parts may do with a page that is shown. */
export interface InjectableWebViewHandle {
  injectJavaScript: (script: string) => void
  /**
   * Delivers a message to the page; where an address is given, only while a page of that site is shown. Throws where the
   * message can't be put into words.
   */
  callWebviewFunction: (message: ExternalWebContentMessage, address?: string) => void
  clearWebviewLocalStorage: () => void
  /** Replaces the page, unless it is at exactly this address. */
  goBackIfNotOn: (url?: string) => void
  goBack: () => void
  stopLoading: () => void
}
