import Constants from 'expo-constants'

import {appLinks} from './app-link-channel'
import type {Links} from './links.types'
import {openPage} from './open-browser-window'
import {assertMayOpen, getScheme} from './opening-rules'

const ownSchemes = [Constants.expoConfig?.scheme ?? []].flat()

/**
 * The page's own URL isn't an app link, so the link is passed as a query parameter. In an iframe, it is ignored, because an
 * advertisement may have opened the app there.
 */
const launchLink = window.top === window ? new URLSearchParams(window.location.search).get('applink') : null

/** Whether the publisher's login or logout page has opened the app. `launchLink` is then its redirect URL. */
export const wasOpenedByLogin = /^[^/]+:\/\/log(in|out)\b/.test(launchLink ?? '')

// The redirect URL contains the user's name, so it must not stay in the address bar. It also must not be followed again when the
// browser reloads the page.
if (wasOpenedByLogin) history.replaceState(history.state, '', '/')

const APP_LAUNCH_MILLIS = 500

/**
 * Opens a URL in another app. Throws if no app supports it: browsers don't report this, but the browser window loses the focus if
 * an app opens.
 */
async function openInOtherApp(url: string) {
  window.location.assign(url)
  await new Promise(resolve => setTimeout(resolve, APP_LAUNCH_MILLIS))
  if (document.hasFocus()) throw new Error(`No app opened the URL with the scheme "${getScheme(url)}:"`)
}

const hasOwnScheme = (url: string) => ownSchemes.includes(getScheme(url) ?? '')

const isWebUrl = (url: string) => ['http', 'https'].includes(getScheme(url) ?? '')

/** Browsers open web pages themselves, and have a suitable app for the other schemes. */
const hasCommonScheme = (url: string) => isWebUrl(url) || ['mailto', 'tel', 'sms'].includes(getScheme(url) ?? '')

export const links: Links = {
  getInitialUrl: async () => launchLink,
  onUrl: appLinks.subscribe,
  canOpen: async url => hasOwnScheme(url) || hasCommonScheme(url),
  open: async url => {
    assertMayOpen(url)
    if (hasOwnScheme(url)) appLinks.emit(url)
    else if (isWebUrl(url)) await openPage(url)
    else if (hasCommonScheme(url)) window.location.assign(url)
    else await openInOtherApp(url)
  },
  openSettings: async () => false,
}
