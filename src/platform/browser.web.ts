import {appLinks} from './app-link-channel'
import type {AuthResult, Browser} from './browser.types'
import {assertMayOpen} from './opening-rules'

let open: Window | null = null

const openWindow = (url: string, features?: string) => {
  assertMayOpen(url)
  open = window.open(url, '_blank', features)
  if (!open) throw new Error('The browser refused to open a window')
  return open
}

export const browser: Browser = {
  open: async url => {
    openWindow(url).opener = null
    return {type: 'opened'}
  },
  authenticate: async (url, returnUrl) => {
    const popup = openWindow(url, 'popup,width=480,height=720')
    return new Promise<AuthResult>(resolve => {
      const end = (result: AuthResult) => {
        clearInterval(closedCheck)
        unsubscribe()
        popup.close()
        resolve(result)
      }
      const unsubscribe = appLinks.subscribe(link => link.startsWith(returnUrl) && end({type: 'success', url: link}))
      // A window that closes itself after a success may be gone before its link arrives.
      let wasClosed = false
      const closedCheck = setInterval(() => {
        if (wasClosed) end({type: 'cancel'})
        wasClosed = popup.closed
      }, 300)
    })
  },
  dismiss: async () => {
    open?.close()
    open = null
    return {type: 'dismiss'}
  },
}
