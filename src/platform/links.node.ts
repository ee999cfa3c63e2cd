import type {Links} from './links.types'
import {assertMayOpen, mayOpen} from './opening-rules'
import {createEmitter} from './subscription'

const receivedUrls = createEmitter<string>()

/** Records opened URLs. Tests can change the results. */
export const system = {
  initialUrl: null as string | null,
  opened: [] as string[],
  canOpen: (_url: string) => true,
  receiveUrl: receivedUrls.emit,
}

export const links: Links = {
  getInitialUrl: async () => system.initialUrl,
  onUrl: receivedUrls.subscribe,
  canOpen: async url => mayOpen(url) && system.canOpen(url),
  open: async url => {
    assertMayOpen(url)
    system.opened.push(url)
  },
  openSettings: async () => system.opened.push('settings') > 0,
}
