import type {ExternalWebContentMessage} from '#/web-content/message.types'

/** Controls the current page from other parts of the app. */
export interface InjectableWebViewHandle {
  injectJavaScript: (script: string) => void
  /**
   * Delivers a message to the page. With an `address`, only a page of that site receives it. Throws if the message can't be
   * serialized.
   */
  callWebviewFunction: (message: ExternalWebContentMessage, address?: string) => void
  clearWebviewLocalStorage: () => void
  /** Replaces the current page unless its address is exactly this one. */
  goBackIfNotOn: (url?: string) => void
  goBack: () => void
  stopLoading: () => void
}
