import {config} from '#/core/config/config'
import {APP_DEEPLINK_URL_PREFIX} from '#/core/constants'
import {links} from '#/platform/links'

import {getUrlDomain} from './link-parts'

const APP_DEEPLINK_PATHS = {EXTERNAL_LOGIN: 'login', EXTERNAL_LOGOUT: 'logout', NAVIGATION: 'nav'} as const

/** Whether the link uses one of the app's own URL schemes, including those in the app's configuration. */
export const isAppDeeplink = (url: string) =>
  [APP_DEEPLINK_URL_PREFIX, config.externalAuth.prefix, config.linking.customDeeplinkPrefix].some(
    prefix => !!prefix && url.startsWith(prefix),
  )

export const isHttpsDeeplink = (url: string) => /^https?:\/\//.test(url)

const getAppNavigationDeeplinkForRoute = (route: string) => `${APP_DEEPLINK_URL_PREFIX}${APP_DEEPLINK_PATHS.NAVIGATION}/${route}`

/** Opens one of the app's own links through the system, so that it is received as a link event. */
export const nativeDeeplinkTo = (route: string) => links.open(getAppNavigationDeeplinkForRoute(route))

const getRedirectUrl = (path: string) => `${config.externalAuth.prefix || APP_DEEPLINK_URL_PREFIX}${path}`
export const getExternalLoginDeeplinkBaseUrl = () => getRedirectUrl(APP_DEEPLINK_PATHS.EXTERNAL_LOGIN)
export const getExternalLogoutDeeplinkBaseUrl = () => getRedirectUrl(APP_DEEPLINK_PATHS.EXTERNAL_LOGOUT)

export function isLoginOrLogoutLink(url: string) {
  const domain = getUrlDomain(url)
  return isAppDeeplink(url) && (domain === APP_DEEPLINK_PATHS.EXTERNAL_LOGIN || domain === APP_DEEPLINK_PATHS.EXTERNAL_LOGOUT)
}

/** Removes the query from the redirect URLs of login and logout, because it contains personal data. */
export const linkForLogs = (url: string) => (isLoginOrLogoutLink(url) ? url.replace(/[?#].*$/s, '?…') : url)
