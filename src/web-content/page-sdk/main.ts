import {createApi} from './api'
import {injectRootInHistory, reloadInjectedEntries} from './history'
import {debugToOrbel, messageOrbel} from './messages'
import {EVENT, fire} from './page-globals'

/** The application asks for it until a page has really done it. Not every page has a storage. */
function forgetReader() {
  try {
    localStorage.clear()
    messageOrbel('CLEARED_LOCAL_STORAGE', {})
  } catch (error) {
    debugToOrbel(`has no local storage: ${error}`)
  }
}

// Every page view runs this before a page's content, and those of the modules once more after the page has loaded. The root
// is only set behind the first run, and so takes its place in the history in the second.
debugToOrbel({message: 'loading the page SDK', rootUrl: window.rootUrl, currUrl: location.href})
reloadInjectedEntries()
if (window.shouldInjectRoot) injectRootInHistory()
if (window.clearLocalStorageBeforeLoad) forgetReader()

window.OrbelAppSDK = createApi()

window.orbelAppSdkMessageReceiver = text => {
  const message = JSON.parse(text)
  if (message.type === 'ORBELAPPSDK_CONTEXT_UPDATE') fire(EVENT.context, message)
  fire(EVENT.message, message)
}
