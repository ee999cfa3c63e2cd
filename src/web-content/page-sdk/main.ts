import {createApi} from './api'
import {injectRootInHistory, reloadInjectedEntries} from './history'
import {debugToOrbel, messageOrbel} from './messages'
import {EVENT, fire} from './page-globals'

/** The app repeats the request until a page confirms it. Some pages have no access to local storage. */
function clearStorage() {
  try {
    localStorage.clear()
    messageOrbel('CLEARED_LOCAL_STORAGE', {})
  } catch (error) {
    debugToOrbel(`has no local storage: ${error}`)
  }
}

// Runs before a page's content loads, and in modules again after it has loaded. `rootUrl` and `shouldInjectRoot` are set after
// this script, so they take effect in the second run.
debugToOrbel({message: 'loading the page SDK', rootUrl: window.rootUrl, currUrl: location.href})
reloadInjectedEntries()
if (window.shouldInjectRoot) injectRootInHistory()
if (window.clearLocalStorageBeforeLoad) clearStorage()

window.OrbelAppSDK = createApi()

window.orbelAppSdkMessageReceiver = text => {
  const message = JSON.parse(text)
  if (message.type === 'ORBELAPPSDK_CONTEXT_UPDATE') fire(EVENT.context, message)
  fire(EVENT.message, message)
}
