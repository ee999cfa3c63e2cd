import Constants from 'expo-constants'

import {appLinks} from './app-link-channel'
import type {Links} from './links.types'
import {assertMayOpen, schemeOf} from './opening-rules'

const ownSchemes = [Constants.expoConfig?.scheme ?? []].flat()

const isOwn = (url: string) => ownSchemes.includes(schemeOf(url) ?? '')

export const links: Links = {
  // The page's own address is no app link.
  getInitialUrl: async () => new URLSearchParams(window.location.search).get('applink'),
  onUrl: appLinks.subscribe,
  canOpen: async url => isOwn(url) || ['http', 'https', 'mailto', 'tel', 'sms'].includes(schemeOf(url) ?? ''),
  open: async url => {
    assertMayOpen(url)
    if (isOwn(url)) appLinks.emit(url)
    else if (/^https?$/.test(schemeOf(url) ?? '')) window.open(url, '_blank', 'noopener')
    else window.location.assign(url)
  },
  openSettings: async () => false,
}
