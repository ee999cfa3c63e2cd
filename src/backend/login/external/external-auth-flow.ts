import {all} from 'redux-saga/effects'

import {openIdConnectAuthentication} from '#/backend/login/start-login'
import {handleDeeplinkExternalLogin, handleDeeplinkExternalLogout} from '#/core/navigation/link-actions'
import {onEvery, onLatest} from '#/core/store/watchers'

import {externalLoginSuccess, openIdConnectLogout} from './external-auth-actions'
import {openIdConnectAuthenticationFlow} from './login-journey'
import {externalLoginSuccessFlow, handleDeeplinkExternalLoginFlow} from './login-return'
import {openIdConnectLogoutFlow} from './logout-journey'
import {handleDeeplinkExternalLogoutFlow} from './logout-return'

/**
 * Handles login and logout through the publisher's pages. `onEvery` is used so that a second redirect to the app doesn't cancel a
 * login in progress.
 */
export function* externalAuthFlow() {
  yield all([
    onEvery(openIdConnectAuthentication, openIdConnectAuthenticationFlow),
    onEvery(openIdConnectLogout, openIdConnectLogoutFlow),
    onLatest(externalLoginSuccess, externalLoginSuccessFlow),
    onEvery(handleDeeplinkExternalLogin, handleDeeplinkExternalLoginFlow),
    onEvery(handleDeeplinkExternalLogout, handleDeeplinkExternalLogoutFlow),
  ])
}
