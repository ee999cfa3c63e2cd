import {createHttpClient} from '#/backend/requests/http-client'
import {config} from '#/core/config/config'

const A_DAY = 24 * 60 * 60 * 1000
const client = createHttpClient()

/** Whether the device's clock is far ahead of the publisher's. Where that one can't be asked, the device's counts. */
export async function isClockAhead() {
  const {validationUrl: url, validationTimeOut: timeout} = config.connectivity
  try {
    const {headers} = await client.send({method: 'GET', url, timeout})
    return Date.now() - Date.parse(headers.get('date') ?? '') > A_DAY
  } catch {
    return false
  }
}
