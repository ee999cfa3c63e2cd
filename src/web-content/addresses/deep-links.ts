import {sanitizeObject} from '#/core/logging/error-entry'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import {getNavigationItemForRoute} from '#/core/navigation/modules'
import {resetTabNavigatorAndNavigateToNavigationItem} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'

interface PendingDeeplink {
  url?: string
  /**
   * When the link was opened, in milliseconds since 1970. The screen may receive the same link twice, and recognizes it by this
   * time.
   */
  ts: string
}

const pendingLinks = new Map<string, PendingDeeplink>()

/** Stores the link until the tab's screen reads it, because the screen may not be mounted yet. */
const setPendingEwcDeeplink = (moduleKey: string, link: PendingDeeplink) => void pendingLinks.set(moduleKey, link)

export function consumePendingEwcDeeplink(moduleKey: string) {
  const link = pendingLinks.get(moduleKey)
  pendingLinks.delete(moduleKey)
  return link
}

/** URLs that contain "%" are already encoded. */
const encodeUrl = (url?: string) => (url && !url.includes('%') ? encodeURI(url) : url)

/** Opens a tab that displays a website, optionally at a specific URL. */
export function deeplinkToExternalWebContent(
  url?: string,
  route: string = EAppRouteName.EXTERNAL_WEB_CONTENT,
  openedBy = 'url_deeplink',
) {
  const module = getNavigationItemForRoute(route)
  if (!module) return
  const {externalWebContentKey: moduleKey} = module
  const deeplinkTimestamp = String(Date.now())
  // The link is passed in two ways: a mounted screen receives the route parameters below, and a screen that isn't mounted yet
  // reads the pending link. A screen that receives both opens the link only once, because the timestamps are equal.
  if (moduleKey) setPendingEwcDeeplink(moduleKey, {url, ts: deeplinkTimestamp})
  WebviewLogger.debug({
    action: 'DEEPLINK_OPEN_FLOW',
    message: 'Initiated navigation from deeplink to external web content',
    debugInfo: sanitizeObject({url, moduleKey, deeplinkTimestamp}),
  })
  resetTabNavigatorAndNavigateToNavigationItem(module.screenRoute, {deepLinkPayload: encodeUrl(url), openedBy, deeplinkTimestamp})
}
