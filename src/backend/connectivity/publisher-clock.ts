import {createHttpClient} from '#/backend/requests/http-client'
import {config} from '#/core/config/config'

const A_DAY = 24 * 60 * 60 * 1000
/** Nobody waits for it, and a start has much else to fetch. */
const timeout = 10_000
const client = createHttpClient()

/** Whether the device's clock isn't far ahead of the publisher's. Without an answer nobody can tell: then it isn't right. */
export async function isDateRight() {
  try {
    const {headers} = await client.send({method: 'GET', url: config.connectivity.validationUrl, timeout, asksAnew: true})
    // Not everybody says what time it is, or lets a browser's page know.
    return !(Date.now() - Date.parse(headers.get('date') ?? '') > A_DAY)
  } catch {
    return false
  }
}
