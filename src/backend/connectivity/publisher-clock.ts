import {createHttpClient} from '#/backend/requests/http-client'
import {config} from '#/core/config/config'

const DAY_MILLIS = 24 * 60 * 60 * 1000
/** In milliseconds. The timeout is long, because other requests may slow this one down during startup. */
const timeout = 10_000
const client = createHttpClient()

/** Checks that the device's clock isn't more than a day ahead of the publisher's server. Returns false if the request fails. */
export async function isClockCorrect() {
  try {
    const {headers} = await client.send({method: 'GET', url: config.connectivity.validationUrl, timeout, bypassesCache: true})
    const serverTime = Date.parse(headers.get('date') ?? '')
    // Some servers don't send the `Date` header, or don't expose it to browsers. Then the clock counts as correct.
    if (Number.isNaN(serverTime)) return true
    return Date.now() - serverTime <= DAY_MILLIS
  } catch {
    return false
  }
}
