import {getConfig} from 'expo/config'

const {scheme, extra} = getConfig('.').exp

/** The publisher redirects to links with this prefix after a sign-in. */
export const linkPrefix = `${[scheme].flat()[0]}://`

/** URL of the publisher's backend. Empty if it is the sandbox. */
export const backend = String(extra?.API_ENDPOINT ?? '')

/** First part of the backend's paths, such as "zkm" in `/zkm-zkq/`. */
export const client = String(extra?.CLIENT).toLowerCase()
