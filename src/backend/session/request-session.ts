import {getBaseUrl, withSlash} from '#/backend/requests/backend-addresses'
import {sessionClient} from '#/backend/requests/backend-clients'
import type {HttpRequest} from '#/backend/requests/http-client'
import {getGeneralPostParameters} from '#/backend/session/device-parameters'
import {isSession, parseSession, type SessionData} from '#/backend/session/session-data'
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

/**
 * Checks whether the backend at `newUrl` responds with a valid session. That session may refer to a further backend, and so on.
 * Returns false if this leads back to `currentUrl`, because the app would then switch between these backends forever.
 */
export async function canOpenSessionAt(newUrl: string, currentUrl: string) {
  const triedUrls: string[] = []
  let url = withSlash(newUrl)
  while (!triedUrls.includes(url)) {
    triedUrls.push(url)
    const session = await requestSessionOnce(url).catch((): SessionData => ({}))
    // If a further backend fails, the app will stay at the one before it.
    if (!isSession(session)) return triedUrls.length > 1
    const nextUrl = withSlash(session.appConfigData?.defaultUrls?.apiUrl ?? url)
    if (nextUrl === url) return true
    if (nextUrl === withSlash(currentUrl)) return false
    url = nextUrl
  }
  return true
}
