import type {PageMessage, PageViewHandle} from '#/platform/page-view/page-view.types'
import {ExternalWebContentWebViewService as bridge} from '#/web-content/bridge/web-view-service'
import {createReplacementScript} from '#/web-content/page-view/injected-scripts'
import {createDeliveryScript} from '#/web-content/page-view/receiver-script'

/** The name under which the bridge knows pages of editions. Responses are sent to the page with the latest request. */
const MODULE = 'default'

/** Passes a message to the page bridge, which also handles messages of the publisher's web modules. */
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
