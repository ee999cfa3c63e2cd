import {sanitizeObject} from '#/core/logging/error-entry'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import {getNavigationItemForRoute} from '#/core/navigation/modules'
import {resetTabNavigatorAndNavigateToNavigationItem} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'

interface PendingDeeplink {
  url?: string
  /** Milliseconds since 1970 as text. Distinguishes the link from a repeated one. */
  ts: string
}

const pending = new Map<string, PendingDeeplink>()

/** The module's screen may not be mounted yet. It reads its link from here. */
const setPendingEwcDeeplink = (moduleKey: string, link: PendingDeeplink) => void pending.set(moduleKey, link)

export function consumePendingEwcDeeplink(moduleKey: string) {
  const link = pending.get(moduleKey)
  pending.delete(moduleKey)
  return link
}

const encode = (url?: string) => (url && !url.includes('%') ? encodeURI(url) : url)

/** Opens the tab of a module, optionally at an address. */
export function deeplinkToExternalWebContent(
  url?: string,
  route: string = EAppRouteName.EXTERNAL_WEB_CONTENT,
  openedBy = 'url_deeplink',
) {
  const module = getNavigationItemForRoute(route)
  if (!module) return
  const moduleKey = module.externalWebContentKey ?? ''
  const deeplinkTimestamp = String(Date.now())
  setPendingEwcDeeplink(moduleKey, {url, ts: deeplinkTimestamp})
  WebviewLogger.debug({
    action: 'DEEPLINK_OPEN_FLOW',
    message: 'Initiated navigation from deeplink to external web content',
    debugInfo: sanitizeObject({url, moduleKey, deeplinkTimestamp}),
  })
  resetTabNavigatorAndNavigateToNavigationItem(module.screenRoute, {deepLinkPayload: encode(url), openedBy, deeplinkTimestamp})
}
