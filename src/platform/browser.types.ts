export type BrowserOptions = {
  presentationStyle?: 'pageSheet' | 'fullScreen' | 'automatic'
  /** Android: a task of its own. */
  createTask?: boolean
  /** Android: the page's title in the bar. */
  showTitle?: boolean
}

export type BrowserResult = {type: 'opened' | 'cancel' | 'dismiss' | 'locked'}

export type AuthResult = {type: 'success'; url: string} | BrowserResult

export type Browser = {
  open: (url: string, options?: BrowserOptions) => Promise<BrowserResult>
  /** Ends with "success" when the browser reaches an address that begins with `returnUrl`. */
  authenticate: (url: string, returnUrl: string, options?: BrowserOptions) => Promise<AuthResult>
  dismiss: () => Promise<BrowserResult>
}
