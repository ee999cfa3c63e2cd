import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import {handleOpenInBrowserType} from '#/core/navigation/browser-opener'
import type {PageLoadRequest} from '#/platform/web-view/web-view.types'
import {validateUrl as mayLoadInApp} from '#/web-content/addresses/address-check'

/** Returns whether the URL may load in the tab's own web view. If not, this opens it in a browser. */
export function mayLoadInModule({url, mainDocumentURL}: PageLoadRequest, currentUrl?: string) {
  // Pages may contain frames of other sites, so only the URL of the page is checked.
  const targetUrl = mainDocumentURL || url
  WebviewLogger.debug({action: 'WEBVIEW_LOG', message: `validating webview should start, url: ${targetUrl}`})
  if (targetUrl === currentUrl || mayLoadInApp(targetUrl)) return true
  reportEvent(EAnalyticsEvent.OPENED_EXT_LINK_EXTERNAL_WEB_CONTENT, {
    externalUrl: targetUrl,
    externalWebContentUrl: currentUrl,
  })
  handleOpenInBrowserType(targetUrl)
  return false
}
