import {appLinks} from './app-link-channel'
import type {AuthResult, Browser} from './browser.types'
import {openPage, openBrowserWindow} from './open-browser-window'
import {assertMayOpen} from './opening-rules'

let open: Window | undefined

export const browser: Browser = {
  open: async url => {
    assertMayOpen(url)
    open = await openPage(url)
    return {type: open ? 'opened' : 'cancel'}
  },
  authenticate: async (url, returnUrl) => {
    assertMayOpen(url)
    const popup = await openBrowserWindow(url, 'popup,width=480,height=720')
    if (!popup) return {type: 'cancel'}
    open = popup
    return new Promise<AuthResult>(resolve => {
      const end = (result: AuthResult) => {
        clearInterval(closedCheck)
        unsubscribe()
        popup.close()
        resolve(result)
      }
      const unsubscribe = appLinks.subscribe(link => link.startsWith(returnUrl) && end({type: 'success', url: link}))
      // After a successful sign-in, the window may close before the app receives the redirect URL. So the sign-in counts as
      // canceled only if the window was already closed at the previous check.
      let wasClosed = false
      const closedCheck = setInterval(() => {
        if (wasClosed) end({type: 'cancel'})
        // If the page in the window sends the header `Cross-Origin-Opener-Policy`, `closed` is true although the window is open.
        // The user is then still in that window, so the app doesn't have the focus.
        wasClosed = popup.closed && document.hasFocus()
      }, 300)
    })
  },
  dismiss: async () => {
    open?.close()
    open = undefined
    return {type: 'dismiss'}
  },
}
