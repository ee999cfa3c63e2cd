import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import {handleOpenInBrowserType} from '#/core/navigation/browser-opener'
import type {PageLoadRequest} from '#/platform/page-view/page-view.types'
import {validateUrl} from '#/web-content/addresses/address-check'

interface ModuleUrls {
  currentUrl?: string
  homeUrl?: string
}

/** Whether the URL may load in the tab's own web view. Other URLs open in a browser. */
export function mayLoadInModule({url, mainDocumentURL}: PageLoadRequest, {currentUrl, homeUrl}: ModuleUrls) {
  // Pages may contain frames of other sites, so only the URL of the page is checked.
  const targetUrl = mainDocumentURL || url
  WebviewLogger.debug({action: 'WEBVIEW_LOG', message: `validating webview should start, url: ${targetUrl}`})
  const areUrlsRestricted = !!homeUrl && !!config.linking.webviewUrlConfig
  if (targetUrl === currentUrl || !areUrlsRestricted || validateUrl(targetUrl)) return true
  reportEvent(EAnalyticsEvent.OPENED_EXT_LINK_EXTERNAL_WEB_CONTENT, {
    externalUrl: targetUrl,
    externalWebContentUrl: currentUrl,
  })
  handleOpenInBrowserType(targetUrl)
  return false
}
