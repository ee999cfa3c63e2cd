import {WebviewLogger} from '#/core/logging/typed-loggers'
import {isAppDeeplink, isHttpsDeeplink} from '#/core/navigation/app-links'
import {browserOpener} from '#/core/navigation/browser-opener'
import {filterDeeplinkUrl as followLink} from '#/core/navigation/deep-links'

/** Handles pages that open a new window. App links open in the app, all other URLs in the browser. */
export const handleOpenWindow =
  (logContext: {screen: string} | {moduleKey: string}) =>
  ({targetUrl: url}: {targetUrl: string}) => {
    WebviewLogger.info({
      action: 'WEBVIEW_LOG',
      message: `open new window with url ${url}`,
      debugInfo: {...logContext, url},
    })
    if (isAppDeeplink(url) || isHttpsDeeplink(url)) followLink({url})
    else void browserOpener.openNativeBrowser(url)
  }
