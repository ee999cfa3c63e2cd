import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {sanitizeObject} from '#/core/logging/error-entry'
import {NavigationLogger} from '#/core/logging/typed-loggers'
import {EAppRouteName} from '#/core/navigation/routes'

import {type NavigationContainer, type NavigationRoute, getReadyContainer, type RouteParams} from './container'

const POLL_INTERVAL_MILLIS = 100

let pendingContainer: Promise<NavigationContainer> | undefined

/**
 * Resolves as soon as the navigators are mounted. Concurrent callers share one timer and continue in the order of their calls.
 */
export function waitTillNavInitialised(): Promise<NavigationContainer> {
  const mountedContainer = getReadyContainer()
  if (mountedContainer) return Promise.resolve(mountedContainer)
  pendingContainer ??= new Promise(resolve => {
    const timer = setInterval(() => {
      const container = getReadyContainer()
      if (!container) return
      clearInterval(timer)
      pendingContainer = undefined
      resolve(container)
    }, POLL_INTERVAL_MILLIS)
  })
  return pendingContainer
}

/** Runs `callback` synchronously if the navigators are mounted, or else as soon as they are. */
function runWhenReady(callback: (container: NavigationContainer) => void, onError: (error: unknown) => void) {
  const container = getReadyContainer()
  if (container) return callback(container)
  waitTillNavInitialised().then(callback).catch(onError)
}

const createErrorLog = (functionName: string) => (error: unknown) => FileLog.error(`${functionName} error`, undefined, error)

export function navigate(routeName: string, params?: RouteParams) {
  runWhenReady(
    container => container.navigate(routeName, params),
    () => reportEvent(EAnalyticsEvent.NAVIGATE_NAVIGATOR_MISSING, {routeName, params}),
  )
}

/** Opens the route and removes all other screens from the main stack. */
export function resetStackAndNavigate(routeName: string, params?: RouteParams) {
  runWhenReady(container => {
    NavigationLogger.debug({action: 'NAVIGATE', debugInfo: {routeName, ...params}})
    container.reset({index: 0, routes: [{name: routeName, params}]})
  }, createErrorLog('resetStackAndNavigate'))
}

/** Replaces the main stack with these routes. The last one is displayed. */
export function createStackAndNavigate(routes: {name: string; params?: RouteParams}[]) {
  runWhenReady(container => {
    const displayedRoute = routes.at(-1)
    if (!displayedRoute) return NavigationLogger.debug({action: 'APP_DEBUG', message: 'Empty stack, no navigation possible'})
    NavigationLogger.debug({action: 'NAVIGATE', debugInfo: sanitizeObject({...displayedRoute})})
    container.reset({index: routes.length - 1, routes})
  }, createErrorLog('createStackAndNavigate'))
}

/** Keeps the screens of the main stack that `getRoutesToKeep` returns, closes all others, and opens the route above them. */
export function navigateAbove(
  getRoutesToKeep: (routes: NavigationRoute[]) => NavigationRoute[],
  name: string,
  params?: RouteParams,
) {
  runWhenReady(container => {
    const routesToKeep = getRoutesToKeep(container.getRootState()?.routes ?? [])
    container.reset({index: routesToKeep.length, routes: [...routesToKeep, {name, params}]})
  }, createErrorLog('navigateAbove'))
}

/** Resets the navigation state to the tab navigator with only this tab. */
export function resetTabNavigatorAndNavigateToNavigationItem(routeName: string, params?: RouteParams) {
  const tabs = {index: 0, routes: [{name: routeName, params}]}
  runWhenReady(
    container => container.reset({index: 0, routes: [{name: EAppRouteName.TAB_NAVIGATOR, state: tabs}]}),
    createErrorLog('resetTabNavigatorAndNavigateToNavigationItem'),
  )
}

const displayNames: Record<string, string> = {
  [EAppRouteName.ONBOARDING_NAVIGATOR]: 'Onboarding',
  [EAppRouteName.NOTIFICATION_SETTINGS]: 'Settings/Notifications',
}

/** Name of the focused route for logs and analytics. */
export function getReadableCurrentRouteName() {
  const name = getReadyContainer()?.getCurrentRoute()?.name ?? ''
  return displayNames[name] ?? name
}

const getFocusedRoute = ({state}: {state?: NavigationRoute['state']}) => state?.routes[state.index ?? -1]

const getFocusedRootRoute = () => getFocusedRoute({state: getReadyContainer()?.getRootState()})

/** Whether the tab navigator is displayed, without a screen above it. */
export const isOnTabs = () => getFocusedRootRoute()?.name === EAppRouteName.TAB_NAVIGATOR

/** Name of the selected tab, or of the screen above the tabs. */
export function getCurrentRouteIncludingRoot() {
  const rootRoute = getFocusedRootRoute()
  return (rootRoute && getFocusedRoute(rootRoute)?.name) ?? rootRoute?.name ?? ''
}
