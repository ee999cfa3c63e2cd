import type {PageMessage, PageViewHandle} from '#/platform/web-view/web-view.types'
import {ExternalWebContentWebViewService as bridge} from '#/web-content/bridge/web-view-service'
import {createReplacementScript} from '#/web-content/web-views/injected-scripts'
import {createDeliveryScript} from '#/web-content/web-views/receiver-script'

/** The name under which the bridge stores the web view of an edition's page. All pages share it. */
const VIEW_NAME = 'default'

/**
 * Passes a message to the page bridge, which also serves the publisher's other web pages. The bridge sends its response to the
 * web view that was last passed to `setWebViewRef`, so the sender is passed to it before the message.
 */
export function passToBridge(message: PageMessage, view: PageViewHandle) {
  const {injectJavaScript} = view
  bridge.setWebViewRef(
    {
      ...view,
      callWebviewFunction: response => injectJavaScript(createDeliveryScript(response)),
      clearWebviewLocalStorage: () => injectJavaScript(bridge.clearLocalStorageInjectionScript()),
      // Returns to the page with this URL, without a new history entry. Does nothing if the page is still displayed.
      goBackIfNotOn: url => url && injectJavaScript(createReplacementScript(url)),
    },
    VIEW_NAME,
  )
  bridge.handleMessage(message, VIEW_NAME)
}
