import Constants from 'expo-constants'

import {appLinks} from './app-link-channel'
import type {Links} from './links.types'
import {openPage} from './open-browser-window'
import {assertMayOpen, schemeOf} from './opening-rules'

const ownSchemes = [Constants.expoConfig?.scheme ?? []].flat()

const OTHER_APPLICATION_OPENS = 500

/** Browsers report no error if no app supports the scheme. If one does, it takes the focus. */
async function openApplication(url: string) {
  window.location.assign(url)
  await new Promise(resolve => setTimeout(resolve, OTHER_APPLICATION_OPENS))
  if (document.hasFocus()) throw new Error(`Nothing here opens an address with the scheme "${schemeOf(url)}:"`)
}

const isOwn = (url: string) => ownSchemes.includes(schemeOf(url) ?? '')

const isCommon = (url: string) => ['http', 'https', 'mailto', 'tel', 'sms'].includes(schemeOf(url) ?? '')

export const links: Links = {
  // The page's own URL is not an app link.
  getInitialUrl: async () => new URLSearchParams(window.location.search).get('applink'),
  onUrl: appLinks.subscribe,
  canOpen: async url => isOwn(url) || isCommon(url),
  open: async url => {
    assertMayOpen(url)
    if (isOwn(url)) appLinks.emit(url)
    else if (/^https?$/.test(schemeOf(url) ?? '')) await openPage(url)
    else if (isCommon(url)) window.location.assign(url)
    else await openApplication(url)
  },
  openSettings: async () => false,
}
