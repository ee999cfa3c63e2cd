import type {Links} from './links.types'
import {assertMayOpen, mayOpen} from './opening-rules'
import {createEmitter} from './subscription'

const received = createEmitter<string>()

/** Records opened URLs. Tests can change the results. */
export const system = {
  initialUrl: null as string | null,
  opened: [] as string[],
  canOpen: (_url: string) => true,
  receiveUrl: received.emit,
}

export const links: Links = {
  getInitialUrl: async () => system.initialUrl,
  onUrl: received.subscribe,
  canOpen: async url => mayOpen(url) && system.canOpen(url),
  open: async url => {
    assertMayOpen(url)
    system.opened.push(url)
  },
  openSettings: async () => system.opened.push('settings') > 0,
}
