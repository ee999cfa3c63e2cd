import {APP_DEEPLINK_URL_PREFIX} from '#/core/constants'
import {buildSettings} from '#/platform/build-settings'

export const webDomain = 'thequillet.example'

/** URL of the newspaper's site, which has the same origin as the backend. */
export const site = new URL('/site', buildSettings.API_ENDPOINT).href

/** URL of the site in another environment, such as `/site-qa22-1` for "qa22 (1)". */
export const getSiteUrl = (environment: string) =>
  environment === 'production' || environment === 'home' ? site : `${site}-${environment.match(/[a-z0-9]+/g)?.join('-')}`

export const puzzlesStorage = new URL('/puzzles-storage', buildSettings.API_ENDPOINT).href

/** Prefix of links that open a screen of the app. */
export const screenLink = `${APP_DEEPLINK_URL_PREFIX}nav/`
