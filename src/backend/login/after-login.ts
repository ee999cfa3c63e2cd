import {put, putResolve} from 'redux-saga/effects'

import {AnalyticsBaseManager} from '#/analytics/hub'
import {openSessionStart, prefetchTokensStart, type validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {setUserInfoValue, USER_LOGGED_IN} from '#/backend/user/user-info-store'
import {AuthenticationLogger} from '#/core/logging/typed-loggers'

/** What follows every sign-in, whichever way the reader took. */

export const updateLoggedInStateInUserInformation = () => setUserInfoValue({[USER_LOGGED_IN]: true})

export function* forceFreshOpenSessionFlow() {
  yield putResolve(openSessionStart(true))
}

export function onValidateSubscriptionSuccessLoggingAnalytics({payload}: ReturnType<typeof validateSubscriptionSuccess>) {
  AuthenticationLogger.info({action: 'LOGIN'})
  AnalyticsBaseManager.onLoginSuccess(
    payload.subscriptionReference ?? '',
    payload.subscriptionType ?? '',
    String(payload.authenticationProvider),
    payload.subscriptionUserReference,
  )
}

export function* loginTokenPrefetchFlow() {
  yield put(prefetchTokensStart({tryStoredTokensFirst: true}))
}
