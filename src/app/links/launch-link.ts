import {AnalyticsBaseManager} from '#/analytics/hub'
import {config} from '#/core/config/config'
import {FileLog} from '#/core/file-log/file-log'
import {isAppDeeplink, isHttpsDeeplink, linkForLogs, isLoginOrLogoutLink} from '#/core/navigation/app-links'
import {EAppOpenedBy, EAppOpenedByDetails} from '#/core/navigation/app-opened-by'
import {getUrlDetails} from '#/core/navigation/link-parts'
import {hasTabNavigator, isScreenAModule} from '#/core/navigation/modules'
import {setIsAppOpenedByNotification, getIsAppOpenedByNotification} from '#/core/navigation/opened-by-notification'
import {links} from '#/platform/links'

import {filterDeeplinkUrl as followLink} from './filter-deeplink-url'
import {mapPathToScreen} from './nav-links'

let wasLaunchLinkHandled = false

/**
 * Follows the link that launched the app, unless a push notification launched it. Runs only once, even if the navigators are
 * remounted.
 */
export async function followLaunchLink() {
  if (wasLaunchLinkHandled) return
  wasLaunchLinkHandled = true
  const url = await links.getInitialUrl().catch(() => null)
  if (getIsAppOpenedByNotification()) return setIsAppOpenedByNotification(false)
  if (!url || !(isAppDeeplink(url) || isHttpsDeeplink(url))) return

  const loggableUrl = linkForLogs(url)
  AnalyticsBaseManager.setAppOpenedBy(EAppOpenedBy.URL_DEEPLINK, loggableUrl)
  // Some apps always start on their first screen.
  if (isBlockedAtLaunch(url)) return
  FileLog.log(`Deeplink to url ${loggableUrl} from killed state`)
  void followLink({
    url,
    sendAnalyticsEvent: false,
    appOpenedBy: EAppOpenedBy.URL_DEEPLINK,
    appOpenedByDetails: EAppOpenedByDetails.FRESH_APP_OPEN,
    isAppLaunchUrl: true,
  })
}

/**
 * Whether to ignore the link that launched the app. Apps without tabs can be configured to always start on their first screen.
 * Links for signing in and out still work, because they open no screen.
 */
export function isBlockedAtLaunch(url: string) {
  if (hasTabNavigator || !config.linking.blockNonRootAppOpen) return false
  if (!isAppDeeplink(url) || isLoginOrLogoutLink(url)) return false
  const {path, params} = getUrlDetails(url)
  const [route] = mapPathToScreen(path, params)
  // Modules are the main screens. An app without tabs has only one.
  const isFirstScreen = isScreenAModule(route)
  return !isFirstScreen
}
