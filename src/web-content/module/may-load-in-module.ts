import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import {handleOpenInBrowserType} from '#/core/navigation/browser-opener'
import type {PageLoadRequest} from '#/platform/page-view/page-view.types'
import {validateUrl} from '#/web-content/addresses/address-check'

interface Place {
  currentUrl?: string
  homeUrl?: string
}

/** Whether the URL may load in the tab's own web view. Other URLs open in a browser. */
export function mayLoadInModule({url, mainDocumentURL}: PageLoadRequest, {currentUrl, homeUrl}: Place) {
  const address = mainDocumentURL || url
  WebviewLogger.debug({action: 'WEBVIEW_LOG', message: `validating webview should start, url: ${address}`})
  if (address === currentUrl || !homeUrl || !config.linking.webviewUrlConfig || validateUrl(address)) return true
  reportEvent(EAnalyticsEvent.OPENED_EXT_LINK_EXTERNAL_WEB_CONTENT, {
    externalUrl: address,
    externalWebContentUrl: currentUrl,
  })
  handleOpenInBrowserType(address)
  return false
}
