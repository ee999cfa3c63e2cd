import {config} from '#/core/config/config'
import {APP_DEEPLINK_URL_PREFIX} from '#/core/constants'
import {links} from '#/platform/links'

import {getUrlDomain} from './link-parts'

const APP_DEEPLINK_PATHS = {EXTERNAL_LOGIN: 'login', EXTERNAL_LOGOUT: 'logout', NAVIGATION: 'nav'} as const

/** A link of the application's own, under its prefix or one that the title adds. */
export const isAppDeeplink = (url: string) =>
  [APP_DEEPLINK_URL_PREFIX, config.externalAuth.prefix, config.linking.customDeeplinkPrefix].some(
    prefix => !!prefix && url.startsWith(prefix),
  )

export const isHttpsDeeplink = (url: string) => /^https?:\/\//.test(url)

const getAppNavigationDeeplinkForRoute = (route: string) => `${APP_DEEPLINK_URL_PREFIX}${APP_DEEPLINK_PATHS.NAVIGATION}/${route}`

/** Goes out to the system and comes back as a link event. */
export const nativeDeeplinkTo = (route: string) => links.open(getAppNavigationDeeplinkForRoute(route))

const returnAddress = (path: string) => `${config.externalAuth.prefix || APP_DEEPLINK_URL_PREFIX}${path}`
export const getExternalLoginDeeplinkBaseUrl = () => returnAddress(APP_DEEPLINK_PATHS.EXTERNAL_LOGIN)
export const getExternalLogoutDeeplinkBaseUrl = () => returnAddress(APP_DEEPLINK_PATHS.EXTERNAL_LOGOUT)

export function signsInOrOut(url: string) {
  const domain = getUrlDomain(url)
  return isAppDeeplink(url) && (domain === APP_DEEPLINK_PATHS.EXTERNAL_LOGIN || domain === APP_DEEPLINK_PATHS.EXTERNAL_LOGOUT)
}

/** As a link may be written down: what signs a reader in or out keeps its query to itself. */
export const linkForLogs = (url: string) => (signsInOrOut(url) ? url.replace(/[?#].*$/s, '?…') : url)
