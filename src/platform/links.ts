import {Linking} from 'react-native'

import {followWithoutExternalPage} from './close-external-page'
import type {Links} from './links.types'
import {assertMayOpen, mayOpen} from './opening-rules'

export const links: Links = {
  getInitialUrl: () => Linking.getInitialURL(),
  onUrl: listener => {
    const subscription = Linking.addEventListener('url', ({url}) => followWithoutExternalPage(() => listener(url)))
    return () => subscription.remove()
  },
  canOpen: async url => mayOpen(url) && Linking.canOpenURL(url),
  open: async url => {
    assertMayOpen(url)
    await Linking.openURL(url)
  },
  openSettings: async () => {
    await Linking.openSettings()
    return true
  },
}
