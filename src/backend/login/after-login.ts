import {put, putResolve} from 'redux-saga/effects'

import {AnalyticsBaseManager} from '#/analytics/hub'
import {openSessionStart, prefetchTokensStart, type validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {setUserInfoValue, USER_LOGGED_IN} from '#/backend/user/user-info-store'
import {selectLoggedIn} from '#/backend/user/user-selectors'
import {AuthenticationLogger} from '#/core/logging/typed-loggers'
import {Store} from '#/core/store/store'

/** What follows every sign-in, whichever way the reader took. */

/** Pages hear of it once it is written down: whoever reloads at that moment stays signed in. */
export async function updateLoggedInStateInUserInformation() {
  await Store.flushPersistor()
  setUserInfoValue({[USER_LOGGED_IN]: selectLoggedIn(Store.getState() ?? {})})
}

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
