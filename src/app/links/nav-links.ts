import {config} from '#/core/config/config'
import type {Screen} from '#/core/feature'
import {isHttpOrHttpsProtocol} from '#/core/file-system/app-paths'
import type {RouteParams} from '#/core/navigation/container'
import {getScreen} from '#/core/navigation/get-screen'
import {
  isPaneUnavailable,
  nestFlatSettingsDeeplinkParams,
  nestSettingsDeeplinkParams,
  validateUrl as mayLoadInApp,
} from '#/core/navigation/link-rules'
import {getNavigationItemNavigateParams} from '#/core/navigation/module-navigation'
import {getNavigationItemForRoute, getTabRoute, isEWCModule} from '#/core/navigation/modules'
import {ENavigationParams, EAppRouteName} from '#/core/navigation/routes'
import {getMainRouteOfTab} from '#/core/navigation/stack-routes'

import {withoutModuleFields} from './module-fields'

export type NavAction =
  | {kind: 'navigate-to-route'; path: string; params: RouteParams}
  | {kind: 'reset-tab'; routeName: string; params: RouteParams}
  | {kind: 'open-in-browser'; url: string}
  | {kind: 'refused'; path: string}

const getSegments = (path: string | undefined) => (path ?? '').split('/').filter(Boolean)

/**
 * Parses the part of a link after "nav": `/WORD/PANE?name=value`. WORD is a route name or a configured alias; PANE is an optional
 * nested screen.
 */
export function mapPathToScreen(path: string | undefined, query: URLSearchParams): [route: string, params: RouteParams] {
  const [routeOrAlias = '', nestedScreen] = getSegments(path)
  const mapping = config.linking.deeplinkScreenMapping ?? {}
  const mappedScreen = Object.hasOwn(mapping, routeOrAlias) ? mapping[routeOrAlias] : undefined
  return [
    mappedScreen?.screen ?? routeOrAlias,
    {...mappedScreen?.params, ...Object.fromEntries(query), ...(nestedScreen && {screen: nestedScreen})},
  ]
}

/**
 * Whether the link lacks a parameter that the screen requires. Links only carry strings, so required objects are always missing.
 * If the link names a nested screen, the nested screen receives all parameters, and the outer screen receives none.
 */
function isMissingParams(requiredParams: Screen['needs'], params: RouteParams) {
  const hasNestedScreen = params.screen !== undefined
  return Object.entries(requiredParams ?? {}).some(
    ([name, kind]) => hasNestedScreen || kind === 'record' || typeof params[name] !== 'string',
  )
}

/**
 * Whether the app may display the URL in its web view. `mayLoadInApp` accepts every URL if no rules are configured, so the
 * protocol is checked too: a `javascript:` URL must not run.
 */
const canWebViewDisplay = (url: string) => isHttpOrHttpsProtocol(url.toLowerCase()) && mayLoadInApp(url)

const canOpenRoute = (route: string, params: RouteParams) => {
  const {needs, opensByLink} = getScreen(route) ?? {}
  return !isMissingParams(needs, params) && (opensByLink?.(params) ?? true)
}

/** Decides how to open the screen that a `nav` link refers to. Modules are the main screens of the app; each has its own tab. */
export function resolveDeeplinkNavAction({path, params: linkParams}: {path: string; params: RouteParams}): NavAction {
  // A link to a tab inside the tab navigator (`TabNavigator/TAB`) is treated as a link to the tab itself.
  const {screen: nestedScreen, ...otherParams} = linkParams
  if (path === EAppRouteName.TAB_NAVIGATOR && typeof nestedScreen === 'string') {
    return resolveDeeplinkNavAction({path: getMainRouteOfTab(nestedScreen), params: otherParams})
  }
  const isSettingsPageUnavailable = [path, nestedScreen].some(route => isPaneUnavailable(route))
  if (isSettingsPageUnavailable) return {kind: 'refused', path}
  const module = getNavigationItemForRoute(path)
  if (!module) return resolveRoute(path, linkParams)

  const isWebModule = isEWCModule(module)
  // A link can't override the configuration of a module.
  const allowedParams = withoutModuleFields(linkParams)
  const params = isWebModule ? withDecodedPageUrl(allowedParams) : allowedParams
  const pageUrl = isWebModule && params[ENavigationParams.DEEPLINK_PAYLOAD]
  if (typeof pageUrl === 'string' && pageUrl && !mayLoadInApp(pageUrl)) return {kind: 'open-in-browser', url: pageUrl}
  const routeName = getTabRoute(module.screenRoute)
  const moduleParams = getNavigationItemNavigateParams(module, params)
  // If the link opens a settings page, its parameters are moved into `params`, where React Navigation expects them.
  return {kind: 'reset-tab', routeName, params: nestFlatSettingsDeeplinkParams(routeName, moduleParams)}
}

function resolveRoute(path: string, params: RouteParams): NavAction {
  if (!canOpenRoute(path, params)) return {kind: 'refused', path}
  // Any web page can contain a link that opens the app's web view. URLs that the web view may not display are opened in the
  // browser instead.
  const url = String(params.url)
  if (path === EAppRouteName.WEBVIEW && !canWebViewDisplay(url)) return {kind: 'open-in-browser', url}
  const {screen, ...otherParams} = params
  const screenParams = screen === undefined ? params : {screen, params: otherParams}
  // `initial: false` keeps the first screen of a stack below the nested screen.
  const routeParams = {...screenParams, initial: false}
  // On tablets, settings pages are nested in the main settings screen. Other links remain unchanged.
  return {kind: 'navigate-to-route', path, params: nestSettingsDeeplinkParams(path, routeParams)}
}

const isUrl = (text: string) => /^[a-z][\w+.-]*:/i.test(text)

/**
 * Decodes the URL of a web page in an app link. The URL may be encoded twice, because it was already percent-encoded when the web
 * link was converted to an app link.
 */
function withDecodedPageUrl(params: RouteParams): RouteParams {
  const payload = params[ENavigationParams.DEEPLINK_PAYLOAD]
  if (typeof payload !== 'string' || isUrl(payload)) return params
  try {
    const decoded = decodeURIComponent(payload)
    return isUrl(decoded) ? {...params, [ENavigationParams.DEEPLINK_PAYLOAD]: decoded} : params
  } catch {
    return params
  }
}
