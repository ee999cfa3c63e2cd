import {putResolve} from 'redux-saga/effects'

import {logout} from '#/backend/user/user-info-actions'
import {selectSubscriptionId} from '#/backend/user/user-selectors'
import {AuthenticationLogger} from '#/core/logging/typed-loggers'
import {typedSelect} from '#/core/store/typed-effects'

import {AUTH_ERROR, AUTH_STATUS} from './external-auth-status'
import {logoutJourneys} from './journeys'
import {parseReturnLink, toReturnLinkError} from './return-link'
import {showFailure} from './show-failure'
import {logExternalLogoutStatus} from './status-log'

/** Maps the error codes of the logout page to the codes of the app's messages. */
const MESSAGE_CODES = {E4: 'E13001', E15: 'E13003'} as const

/** Logs the user out when the publisher's page redirects to the app. If the URL has a logout id, this app must have created it. */
export function* handleDeeplinkExternalLogoutFlow({payload}: {payload: string}) {
  const link = parseReturnLink(payload)
  if (!link || (link.journeyId && !logoutJourneys.has(link.journeyId))) return
  try {
    if (link.get('error')) {
      logExternalLogoutStatus(AUTH_STATUS.REDIRECT_WITH_ERROR, link.journeyId)
      throw toReturnLinkError(link, MESSAGE_CODES)
    }
    const logoutSubscriptionId = parseInt(link.get('subscription_id') ?? '', 10)
    const subscriptionId = yield* typedSelect(selectSubscriptionId)
    AuthenticationLogger.info({action: 'LOGOUT_MANUAL', message: 'handleDeeplinkExternalLogoutFlow'})
    yield putResolve(logout())
    logExternalLogoutStatus(AUTH_STATUS.COMPLETED, link.journeyId, {
      logoutSubscriptionId,
      subscriptionIdMismatch: logoutSubscriptionId !== subscriptionId,
    })
  } catch (error) {
    showFailure(error, AUTH_ERROR.INVALID_RETURN_LINK)
  }
}
