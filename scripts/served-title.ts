import {getConfig} from 'expo/config'

const {scheme, extra} = getConfig('.').exp

/** The publisher's login page redirects to links with this prefix after a login. */
export const linkPrefix = `${[scheme].flat()[0]}://`

/** URL of the publisher's backend. Empty if the sandbox is used. */
export const backend = String(extra?.API_ENDPOINT ?? '')

/** First part of the backend's paths, such as "zkm" in `/zkm-zkq/`. */
export const client = String(extra?.CLIENT).toLowerCase()
