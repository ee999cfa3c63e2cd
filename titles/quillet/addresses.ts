import {APP_DEEPLINK_URL_PREFIX} from '#/core/constants'
import {buildSettings} from '#/platform/build-settings'

/** Domain of the title's sites. */
export const webDomain = 'thequillet.example'

/** The publisher serves the title's site beside the backend. */
export const site = new URL('/site', buildSettings.API_ENDPOINT).href

/** Other environments stand beside it, "qa22 (1)" at "/site-qa22-1". */
export const siteOn = (environment: string) =>
  environment === 'production' || environment === 'home' ? site : `${site}-${environment.match(/[a-z0-9]+/g)?.join('-')}`

export const puzzlesStorage = new URL('/puzzles-storage', buildSettings.API_ENDPOINT).href

/** App link that opens a screen. */
export const screenLink = `${APP_DEEPLINK_URL_PREFIX}nav/`
