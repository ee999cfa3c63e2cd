import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {sanitizeObject} from '#/core/logging/error-entry'
import {NavigationLogger} from '#/core/logging/typed-loggers'
import {EAppRouteName} from '#/core/navigation/routes'

import {type NavigationContainer, type NavigationRoute, readyContainer, type RouteParams} from './container'

const POLL_INTERVAL = 100

let waiting: Promise<NavigationContainer> | undefined

/**
 * Resolves as soon as the navigators are mounted. Concurrent callers share one timer and continue in the order of their calls.
 */
export function waitTillNavInitialised(): Promise<NavigationContainer> {
  const ready = readyContainer()
  if (ready) return Promise.resolve(ready)
  waiting ??= new Promise(resolve => {
    const timer = setInterval(() => {
      const container = readyContainer()
      if (!container) return
      clearInterval(timer)
      waiting = undefined
      resolve(container)
    }, POLL_INTERVAL)
  })
  return waiting
}

/** Runs `work` synchronously if the navigators are mounted, or else as soon as they are. */
function whenReady(work: (container: NavigationContainer) => void, onError: (error: unknown) => void) {
  const container = readyContainer()
  if (container) return work(container)
  waitTillNavInitialised().then(work).catch(onError)
}

const logged = (what: string) => (error: unknown) => FileLog.error(`${what} error`, undefined, error)

export function navigate(routeName: string, params?: RouteParams) {
  whenReady(
    container => container.navigate(routeName, params),
    () => reportEvent(EAnalyticsEvent.NAVIGATE_NAVIGATOR_MISSING, {routeName, params}),
  )
}

/** Opens the route and removes all other screens from the main stack. */
export function resetStackAndNavigate(routeName: string, params?: RouteParams) {
  whenReady(container => {
    NavigationLogger.debug({action: 'NAVIGATE', debugInfo: {routeName, ...params}})
    container.reset({index: 0, routes: [{name: routeName, params}]})
  }, logged('resetStackAndNavigate'))
}

/** Replaces the main stack with these routes. The last one is displayed. */
export function createStackAndNavigate(routes: {name: string; params?: RouteParams}[]) {
  whenReady(container => {
    const shown = routes.at(-1)
    if (!shown) return NavigationLogger.debug({action: 'APP_DEBUG', message: 'Empty stack, no navigation possible'})
    NavigationLogger.debug({action: 'NAVIGATE', debugInfo: sanitizeObject({...shown})})
    container.reset({index: routes.length - 1, routes})
  }, logged('createStackAndNavigate'))
}

/** Keeps the screens of the main stack that `keep` returns, closes all others, and opens the route above them. */
export function navigateAbove(keep: (routes: NavigationRoute[]) => NavigationRoute[], name: string, params?: RouteParams) {
  whenReady(container => {
    const kept = keep(container.getRootState()?.routes ?? [])
    container.reset({index: kept.length, routes: [...kept, {name, params}]})
  }, logged('navigateAbove'))
}

/** Resets the navigation state to the tab navigator with only this tab. */
export function resetTabNavigatorAndNavigateToNavigationItem(routeName: string, params?: RouteParams) {
  const tabs = {index: 0, routes: [{name: routeName, params}]}
  whenReady(
    container => container.reset({index: 0, routes: [{name: EAppRouteName.TAB_NAVIGATOR, state: tabs}]}),
    logged('resetTabNavigatorAndNavigateToNavigationItem'),
  )
}

const displayNames: Record<string, string> = {
  [EAppRouteName.ONBOARDING_NAVIGATOR]: 'Onboarding',
  [EAppRouteName.NOTIFICATION_SETTINGS]: 'Settings/Notifications',
}

/** Name of the focused route for logs and analytics. */
export function getReadableCurrentRouteName() {
  const name = readyContainer()?.getCurrentRoute()?.name ?? ''
  return displayNames[name] ?? name
}

const focusedRoute = ({state}: {state?: NavigationRoute['state']}) => state?.routes[state.index ?? -1]

const focusedRootRoute = () => focusedRoute({state: readyContainer()?.getRootState()})

/** Whether the tab navigator is displayed, without a screen above it. */
export const isOnTabs = () => focusedRootRoute()?.name === EAppRouteName.TAB_NAVIGATOR

/** Name of the selected tab, or of the screen above the tabs. */
export function getCurrentRouteIncludingRoot() {
  const root = focusedRootRoute()
  return (root && focusedRoute(root)?.name) ?? root?.name ?? ''
}
