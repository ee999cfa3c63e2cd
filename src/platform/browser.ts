import type {WebBrowserOpenOptions} from 'expo-web-browser'

import type {Browser, BrowserOptions} from './browser.types'
import {assertMayOpen} from './opening-rules'

const load = () => import('expo-web-browser')

const toSystem = ({presentationStyle, ...rest}: BrowserOptions = {}) =>
  ({...rest, ...(presentationStyle && {presentationStyle})}) as WebBrowserOpenOptions

export const browser: Browser = {
  open: async (url, options) => {
    assertMayOpen(url)
    return await (await load()).openBrowserAsync(url, toSystem(options))
  },
  authenticate: async (url, returnUrl, options) => {
    assertMayOpen(url)
    const result = await (await load()).openAuthSessionAsync(url, returnUrl, toSystem(options))
    return result.type === 'success' ? {type: 'success', url: result.url} : result
  },
  dismiss: async () => {
    const {dismissAuthSession, dismissBrowser} = await load()
    dismissAuthSession()
    return await dismissBrowser()
  },
}
