export type BrowserOptions = {
  presentationStyle?: 'pageSheet' | 'fullScreen' | 'automatic'
  /** Android only: opens the browser in its own task. */
  createTask?: boolean
  /** Android only: shows the page title in the toolbar. */
  showTitle?: boolean
}

export type BrowserResult = {type: 'opened' | 'cancel' | 'dismiss' | 'locked'}

export type AuthResult = {type: 'success'; url: string} | BrowserResult

export type Browser = {
  open: (url: string, options?: BrowserOptions) => Promise<BrowserResult>
  /** Resolves with "success" when the browser navigates to a URL that starts with `returnUrl`. */
  authenticate: (url: string, returnUrl: string, options?: BrowserOptions) => Promise<AuthResult>
  dismiss: () => Promise<BrowserResult>
}
