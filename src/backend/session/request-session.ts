import {getBaseUrl, withSlash} from '#/backend/requests/backend-addresses'
import {sessionClient} from '#/backend/requests/backend-clients'
import type {HttpRequest} from '#/backend/requests/http-client'
import {getGeneralPostParameters} from '#/backend/session/device-parameters'
import {isSession, readSession} from '#/backend/session/session-data'
import {withExpiry} from '#/backend/session/session-expiry'
import {selectUserId} from '#/backend/user/user-selectors'
import {Store} from '#/core/store/store'
import {buildSettings} from '#/platform/build-settings'

/** Timeout in milliseconds for a request to a new backend URL. */
const TRIAL_TIMEOUT = 10_000

async function requestSession(address: string, options?: Pick<HttpRequest, 'timeout' | 'retries'>) {
  const {body} = await sessionClient.send({
    ...options,
    method: 'POST',
    url: `${withSlash(address)}Session/SessionService.svc/json/OpenSession/v2`,
    body: {...getGeneralPostParameters(), userId: selectUserId(Store.getState() ?? {})},
  })
  return withExpiry(readSession(body) ?? {})
}

/** Opens a session at the current backend URL. If that fails, tries the URL from the build settings. */
export async function requestSessionWithFallback() {
  const address = getBaseUrl()
  try {
    return await requestSession(address)
  } catch (error) {
    if (address === withSlash(buildSettings.API_ENDPOINT)) throw error
    return requestSession(buildSettings.API_ENDPOINT)
  }
}

/** Checks whether the backend at `address` responds with a valid session. */
export const canOpenSessionAt = (address: string) =>
  requestSession(address, {timeout: TRIAL_TIMEOUT, retries: 0}).then(isSession, () => false)
