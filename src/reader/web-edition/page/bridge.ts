import type {PageMessage, PageViewHandle} from '#/platform/page-view/page-view.types'
import {ExternalWebContentWebViewService as bridge} from '#/web-content/bridge/web-view-service'
import {createReplacementScript} from '#/web-content/page-view/injected-scripts'
import {createDeliveryScript} from '#/web-content/page-view/receiver-script'

/** Pages of editions speak under this name; the answer goes to the one that asked last. */
const MODULE = 'default'

/** Lets the page bridge answer, as it does for the publisher's web modules. */
export function passToBridge(message: PageMessage, view: PageViewHandle) {
  const {injectJavaScript} = view
  bridge.setWebViewRef(
    {
      ...view,
      callWebviewFunction: answer => injectJavaScript(createDeliveryScript(answer)),
      clearWebviewLocalStorage: () => injectJavaScript(bridge.clearLocalStorageInjectionScript()),
      goBackIfNotOn: url => url && injectJavaScript(createReplacementScript(url)),
    },
    MODULE,
  )
  bridge.handleMessage(message, MODULE)
}
