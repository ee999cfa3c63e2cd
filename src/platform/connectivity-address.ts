import {buildSettings} from './build-settings'

/**
 * The app requests this URL to check whether the internet is reachable. The publisher's server replies with status 204 and no
 * content. A captive portal would reply with a login page instead.
 */
export const connectivityAddress = new URL('/connectivity', buildSettings.API_ENDPOINT).href
