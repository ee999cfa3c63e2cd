import {debugToOrbel as logDebug, logToOrbel as logInfo} from './messages'

/**
 * History state of the two inserted entries. The browser hasn't loaded a page for them, so the page must reload when the user
 * goes back to one of them.
 */
const INJECTED_STATE = {rootInjected: true, requiresReload: true}

/** Returns why the home page isn't inserted into the history, or undefined if it should be inserted. */
const findReasonAgainstInjection = () => {
  if (history.length > 1) return 'has history, no root injection required'
  if (location.href === 'about:blank') return 'no injection required: page not yet loaded'
  if (location.href === window.rootUrl) return 'no injection required: at root level'
  if (history.state?.rootInjected) return 'no injection required: root already injected'
  // A missing root URL is reported with the same text.
  if (!window.rootUrl || new URL(window.rootUrl, location.href).origin !== location.origin)
    return 'no root injection: the root is on another host'
}

/**
 * If a link has opened a page directly, this inserts the module's home page into the history before it. The user can then go back
 * to the home page.
 */
export const injectRootInHistory = () => {
  const reason = findReasonAgainstInjection()
  if (reason) return logDebug(reason)
  const currUrl = location.href
  logInfo({message: 'injecting root in history', rootUrl: window.rootUrl, currUrl})
  history.replaceState(INJECTED_STATE, '', window.rootUrl)
  history.pushState(INJECTED_STATE, '', currUrl)
  logDebug('injected root in history')
}

export const reloadInjectedEntries = () =>
  window.addEventListener('popstate', ({state}) => {
    logDebug(`popped state to ${location.href}`)
    if (!state?.requiresReload) return
    logDebug('reloading page added using replaceState or pushState')
    location.reload()
  })
