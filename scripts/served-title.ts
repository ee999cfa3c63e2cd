import {getConfig} from 'expo/config'

const {scheme, extra} = getConfig('.').exp

/** With this the publisher leads back to the application after a sign-in. */
export const linkPrefix = `${[scheme].flat()[0]}://`

/** Address of the publisher's backend; empty where it is the sandbox. */
export const backend = String(extra?.API_ENDPOINT ?? '')

/** The publisher's calls begin with client and brand. */
export const client = String(extra?.CLIENT).toLowerCase()
