import {getBaseUrl, withSlash} from '#/backend/requests/backend-addresses'
import {sessionClient} from '#/backend/requests/backend-clients'
import type {HttpRequest} from '#/backend/requests/http-client'
import {getGeneralPostParameters} from '#/backend/session/device-parameters'
import {isSession, parseSession} from '#/backend/session/session-data'
import {withExpiry} from '#/backend/session/session-expiry'
import {selectUserId} from '#/backend/user/user-selectors'
import {Store} from '#/core/store/store'
import {buildSettings} from '#/platform/build-settings'

/** Timeout in milliseconds for a request that is sent only once. */
const TRIAL_TIMEOUT_MILLIS = 10_000

async function requestSession(baseUrl: string, options?: Pick<HttpRequest, 'timeout' | 'retries'>) {
  const {body} = await sessionClient.send({
    ...options,
    method: 'POST',
    url: `${withSlash(baseUrl)}Session/SessionService.svc/json/OpenSession/v2`,
    body: {...getGeneralPostParameters(), userId: selectUserId(Store.getState() ?? {})},
  })
  // If the response is unusable, the result has no session id. Callers check this with `isSession`.
  return withExpiry(parseSession(body) ?? {})
}

const requestSessionOnce = (baseUrl: string) => requestSession(baseUrl, {timeout: TRIAL_TIMEOUT_MILLIS, retries: 0})

/** Opens a session at the current backend URL. If that fails, tries the URL from the build settings. */
export async function requestSessionWithFallback() {
  const baseUrl = getBaseUrl()
  try {
    return await requestSession(baseUrl)
  } catch (error) {
    // Read after the first request, because the URL in the build settings changes when another newspaper is selected.
    const defaultBaseUrl = withSlash(buildSettings.API_ENDPOINT)
    if (baseUrl === defaultBaseUrl) throw error
    const session = await requestSession(defaultBaseUrl)
    // Switching to another URL deletes all data of the user. So the current URL is tried once more, because the first request may
    // have failed only because the connection was interrupted.
    const secondAnswer = await requestSessionOnce(baseUrl).catch(() => session)
    return isSession(secondAnswer) ? secondAnswer : session
  }
}

/** Checks whether the backend at `baseUrl` responds with a valid session. */
export const canOpenSessionAt = (baseUrl: string) => requestSessionOnce(baseUrl).then(isSession, () => false)
