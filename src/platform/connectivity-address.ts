import {buildSettings} from './build-settings'

/** The publisher answers here with 204 and nothing else, so that a network's login page isn't taken for the internet. */
export const connectivityAddress = new URL('/connectivity', buildSettings.API_ENDPOINT).href
