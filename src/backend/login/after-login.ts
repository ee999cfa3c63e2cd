import {put, putResolve} from 'redux-saga/effects'

import {AnalyticsBaseManager} from '#/analytics/hub'
import {openSessionStart, prefetchTokensStart, type validateSubscriptionSuccess} from '#/backend/user/user-info-actions'
import {setUserInfoValue, USER_LOGGED_IN} from '#/backend/user/user-info-store'
import {selectLoggedIn} from '#/backend/user/user-selectors'
import {AuthenticationLogger} from '#/core/logging/typed-loggers'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {announceForAccessibility} from '#/platform/announce-for-accessibility'

/** What follows every sign-in, whichever way the reader took. */

/** Hosted pages look at this, not at the state. */
export const tellPages = () => setUserInfoValue({[USER_LOGGED_IN]: selectLoggedIn(Store.getState() ?? {})})

/** Pages hear of it once it is written down: whoever reloads at that moment stays signed in. */
export async function updateLoggedInStateInUserInformation() {
  await Store.flushPersistor()
  tellPages()
}

/** The publisher's login pages are gone, and the button that opened them too. */
export const announceSignIn = () => announceForAccessibility(t('captions.signedIn'))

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
