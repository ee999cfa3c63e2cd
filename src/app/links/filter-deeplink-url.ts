import {AnalyticsBaseManager} from '#/analytics/hub'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {NavigationLogger} from '#/core/logging/typed-loggers'
import {isAppDeeplink, isHttpsDeeplink, linkForLogs, isLoginOrLogoutLink} from '#/core/navigation/app-links'
import {EAppOpenedByDetails} from '#/core/navigation/app-opened-by'
import {handleOpenInBrowserType} from '#/core/navigation/browser-opener'
import type {DeeplinkRequest} from '#/core/navigation/deep-links'
import {getCurrentRouteIncludingRoot} from '#/core/navigation/navigation-service'
import {setIsAppOpenedByNotification} from '#/core/navigation/opened-by-notification'

import {followAfterOnboarding} from './after-onboarding'
import {handleAppDeeplinkUrl} from './app-links'
import {getMatchingDeeplinkForHttpsUrl} from './web-links'

/** The link that launched the app. Both `followLaunchLink()` and `subscribeToLinks()` follow it, so the second request is ignored. */
let handledLaunchLink: string | undefined

export const resetDeeplinkLaunchDedup = () => void (handledLaunchLink = undefined)

/**
 * `FRESH_APP_OPEN` is passed with the link of a notification that has launched the app. `followLaunchLink()` then ignores the
 * app's launch URL. `followLaunchLink()` passes this value too, but only after it has read the flag.
 */
function recordLaunchByNotification({appOpenedByDetails}: Pick<DeeplinkRequest, 'appOpenedByDetails'>) {
  if (appOpenedByDetails === EAppOpenedByDetails.FRESH_APP_OPEN) setIsAppOpenedByNotification(true)
}

/** Follows a link: inside the app if it's an app link or can be converted to one, otherwise in the browser. */
function followLink({url, dispatch, ...request}: DeeplinkRequest) {
  const loggableUrl = linkForLogs(url)
  FileLog.log('filterDeeplinkUrl', {url: loggableUrl, ...request})
  if (request.isAppLaunchUrl && url === handledLaunchLink) {
    const message = 'Dropped duplicate launch deeplink delivery'
    return NavigationLogger.debug({action: 'NAVIGATE', message, debugInfo: {url: loggableUrl}})
  }
  if (request.isAppLaunchUrl) handledLaunchLink = url
  recordLaunchByNotification(request)

  const isAppLink = isAppDeeplink(url)
  const isWebLink = isHttpsDeeplink(url)
  if (!isAppLink && !isWebLink) {
    const message = `Did not handle unsupported deeplink type to ${loggableUrl}`
    FileLog.warning(message)
    return NavigationLogger.warn({action: 'NAVIGATE', error: {message, debug: {url: loggableUrl}}})
  }
  if (request.sendAnalyticsEvent && isAppLink) sendDeeplinkAnalytics({url})

  const appLink = isAppLink ? url : getMatchingDeeplinkForHttpsUrl(url)
  if (appLink) {
    const openInApp = () => handleAppDeeplinkUrl(appLink, dispatch, request.appOpenedBy, isAppLink ? undefined : url)
    return isLoginOrLogoutLink(appLink) ? openInApp() : followAfterOnboarding(openInApp)
  }
  if (request.appOpenedBy) AnalyticsBaseManager.setAppOpenedBy(request.appOpenedBy, url)
  handleOpenInBrowserType(url)
}

export {followLink as filterDeeplinkUrl}

const sendDeeplinkAnalytics = ({url}: {url: string}) =>
  reportEvent(EAnalyticsEvent.CLICKED_CROSSAPPNAV, {
    origin: getCurrentRouteIncludingRoot(),
    destination: linkForLogs(url),
  })
