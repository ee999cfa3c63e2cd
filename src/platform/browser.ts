import type {WebBrowserOpenOptions} from 'expo-web-browser'

import type {Browser, BrowserOptions} from './browser.types'
import {trackExternalPage} from './close-external-page'
import {assertMayOpen} from './opening-rules'

const loadWebBrowser = () => import('expo-web-browser')

const toExpoOptions = ({presentationStyle, ...otherOptions}: BrowserOptions = {}) =>
  ({...otherOptions, ...(presentationStyle && {presentationStyle})}) as WebBrowserOpenOptions

export const browser: Browser = {
  open: async (url, options) => {
    assertMayOpen(url)
    const {openBrowserAsync} = await loadWebBrowser()
    return await trackExternalPage(openBrowserAsync(url, toExpoOptions(options)))
  },
  authenticate: async (url, returnUrl, options) => {
    assertMayOpen(url)
    const result = await (await loadWebBrowser()).openAuthSessionAsync(url, returnUrl, toExpoOptions(options))
    return result.type === 'success' ? {type: 'success', url: result.url} : result
  },
  dismiss: async () => {
    const {dismissAuthSession, dismissBrowser} = await loadWebBrowser()
    dismissAuthSession()
    return await dismissBrowser()
  },
}
