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

/**
 * The link that launched the app. The operating system may pass it to the app twice, so the same link is ignored until the app
 * has been in the background.
 */
let launchLink: string | undefined

export const resetDeeplinkLaunchDedup = () => void (launchLink = undefined)

export function filterDeeplinkUrl({url, dispatch, ...request}: DeeplinkRequest) {
  const shown = linkForLogs(url)
  FileLog.log('filterDeeplinkUrl', {url: shown, ...request})
  if (url === launchLink) {
    const message = 'Dropped duplicate launch deeplink delivery'
    return NavigationLogger.debug({action: 'NAVIGATE', message, debugInfo: {url: shown}})
  }
  if (request.isAppLaunchUrl) launchLink = url
  if (request.appOpenedByDetails === EAppOpenedByDetails.FRESH_APP_OPEN) setIsAppOpenedByNotification(true)

  const isOwn = isAppDeeplink(url)
  const isWeb = isHttpsDeeplink(url)
  if (!isOwn && !isWeb) {
    const message = `Did not handle unsupported deeplink type to ${shown}`
    FileLog.warning(message)
    return NavigationLogger.warn({action: 'NAVIGATE', error: {message, debug: {url: shown}}})
  }
  if (request.sendAnalyticsEvent && isOwn) sendDeeplinkAnalytics({url})

  const target = isOwn ? url : getMatchingDeeplinkForHttpsUrl(url)
  if (target) {
    const follow = () => handleAppDeeplinkUrl(target, dispatch, request.appOpenedBy, isOwn ? undefined : url)
    return isLoginOrLogoutLink(target) ? follow() : followAfterOnboarding(follow)
  }
  if (request.appOpenedBy) AnalyticsBaseManager.setAppOpenedBy(request.appOpenedBy, url)
  handleOpenInBrowserType(url)
}

const sendDeeplinkAnalytics = ({url}: {url: string}) =>
  reportEvent(EAnalyticsEvent.CLICKED_CROSSAPPNAV, {
    origin: getCurrentRouteIncludingRoot(),
    destination: linkForLogs(url),
  })
