import {createApi} from './api'
import {injectRootInHistory, reloadInjectedEntries} from './history'
import {debugToOrbel, messageOrbel} from './messages'
import {EVENT, dispatchPageEvent} from './page-globals'

/**
 * Clears the local storage and reports this to the app. If a page has no access to its storage, the app receives no message and
 * tries again with the next page.
 */
function clearStorage() {
  try {
    localStorage.clear()
    messageOrbel('CLEARED_LOCAL_STORAGE', {})
  } catch (error) {
    debugToOrbel(`has no local storage: ${error}`)
  }
}

// This script runs before the content of a page loads. In tabs that display a website, it runs again after the page has loaded.
// `rootUrl` and `shouldInjectRoot` are set after the first run, so they take effect in the second one.
debugToOrbel({message: 'loading the page SDK', rootUrl: window.rootUrl, currUrl: location.href})
reloadInjectedEntries()
if (window.shouldInjectRoot) injectRootInHistory()
if (window.clearLocalStorageBeforeLoad) clearStorage()

window.OrbelAppSDK = createApi()

window.orbelAppSdkMessageReceiver = text => {
  const message = JSON.parse(text)
  if (message.type === 'ORBELAPPSDK_CONTEXT_UPDATE') dispatchPageEvent(EVENT.context, message)
  dispatchPageEvent(EVENT.message, message)
}
