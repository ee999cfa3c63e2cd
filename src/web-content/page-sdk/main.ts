import {createApi} from './api'
import {injectRootInHistory, reloadInjectedEntries} from './history'
import {debugToOrbel} from './messages'
import {EVENT, fire} from './page-globals'

// Every page view runs this before a page's content, and those of the modules once more after the page has loaded. Two of
// the settings read here are only set behind the first run, and so take effect in the second.
debugToOrbel({message: 'loading the page SDK', rootUrl: window.rootUrl, currUrl: location.href})
reloadInjectedEntries()
if (window.shouldInjectRoot) injectRootInHistory()
if (window.clearLocalStorageBeforeLoad) localStorage.clear()

window.OrbelAppSDK = createApi()

window.orbelAppSdkMessageReceiver = text => {
  const message = JSON.parse(text)
  if (message.type === 'ORBELAPPSDK_CONTEXT_UPDATE') fire(EVENT.context, message)
  fire(EVENT.message, message)
}
