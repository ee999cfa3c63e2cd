import type {AuthResult, Browser, BrowserResult} from './browser.types'
import {assertMayOpen} from './opening-rules'

/** Records the opened URLs. Tests can replace `onOpen` and `onAuthenticate` to return other results. */
export const browserWindow = {
  opened: [] as {url: string; returnUrl?: string}[],
  onOpen: async (_url: string): Promise<BrowserResult> => ({type: 'opened'}),
  onAuthenticate: async (_url: string, _returnUrl: string): Promise<AuthResult> => ({type: 'cancel'}),
}

export const browser: Browser = {
  open: async url => {
    assertMayOpen(url)
    browserWindow.opened.push({url})
    return browserWindow.onOpen(url)
  },
  authenticate: async (url, returnUrl) => {
    assertMayOpen(url)
    browserWindow.opened.push({url, returnUrl})
    return browserWindow.onAuthenticate(url, returnUrl)
  },
  dismiss: async () => ({type: 'dismiss'}),
}
