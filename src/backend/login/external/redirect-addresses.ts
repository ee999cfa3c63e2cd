import {ApiManager} from '#/backend/data-client'
import {TError} from '#/backend/errors/coded-error'
import type {OpenIdPrompt} from '#/backend/login/start-login'
import {rejectOnChangeOf} from '#/backend/request-scope'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {getTransportError} from '#/backend/requests/transport-error'
import {UNKNOWN_SESSION} from '#/backend/session/session-data'
import {SessionManager} from '#/backend/session/session-manager'
import {selectSubscriptionId} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {getDeviceFamily} from '#/core/device/device-info'
import {Store} from '#/core/store/store'

import {AUTH_ERROR, AUTH_STATUS} from './external-auth-status'
import {logExternalLoginStatus, logExternalLogoutStatus, type LogStatus} from './status-log'

interface RedirectAddress {
  uri: string
}

type Query = Record<string, string | number>

/** Whether the logout also has to open the publisher's page. */
export const isExternalSignOutEnabled = () => Boolean(config.externalAuth?.signOutEnabled)

/** The backend's code for a failure of its own. */
const BACKEND_FAILURE = 'E2'

async function fetchRedirectAddress(path: string, query: Query, retries: number, logStatus: LogStatus): Promise<RedirectAddress> {
  const {sessionId, userId} = (await SessionManager.getSession()).sessionInfo ?? {}
  if (!sessionId || !userId) throw new TError(AUTH_ERROR.AUTHENTICATION_FAILED)
  try {
    return await ApiManager.getFullWithParameters<RedirectAddress>(getBaseUrl() + path, {
      user_id: userId,
      session_id: sessionId,
      ...query,
      device: getDeviceFamily(),
    })
  } catch (error) {
    logStatus(AUTH_STATUS.URL_REQUEST_FAILED, String(query.journey_id))
    const refusal = (getTransportError(error)?.body as {detail?: string} | undefined)?.detail
    if (refusal === BACKEND_FAILURE) throw new TError(AUTH_ERROR.CANNOT_CONNECT, error)
    if (refusal !== UNKNOWN_SESSION || retries <= 0) throw new TError(AUTH_ERROR.AUTHENTICATION_FAILED, error)
    await SessionManager.open().catch(() => {
      throw new TError(AUTH_ERROR.CANNOT_CONNECT, error)
    })
  }
  return fetchRedirectAddress(path, query, retries - 1, logStatus)
}

/** Fetches the URL of the newspaper's login page. Rejects if the user selects another newspaper before the response is received. */
export const getRedirectURL = (retries: number, journeyId: string, prompt?: OpenIdPrompt) =>
  rejectOnChangeOf('newspaper', () =>
    fetchRedirectAddress(
      'oidc/new',
      {journey_id: journeyId, sign_up: String(prompt === 'SIGN_UP')},
      retries,
      logExternalLoginStatus,
    ),
  )

/** Fetches the URL of the logout page. Rejects if the newspaper or the user changes before the response is received. */
const getLogoutUrl = ({retries, journeyId}: {retries: number; journeyId: string}) =>
  rejectOnChangeOf('newspaperOrUser', () =>
    fetchRedirectAddress(
      'oidc/logout/new',
      {subscription_id: selectSubscriptionId(Store.getState() ?? {}), journey_id: journeyId},
      retries,
      logExternalLogoutStatus,
    ),
  )

export {getLogoutUrl as getPartialLogoutURL}
