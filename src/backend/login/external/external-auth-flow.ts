import {all} from 'redux-saga/effects'

import {openIdConnectAuthentication} from '#/backend/login/start-login'
import {handleDeeplinkExternalLogin, handleDeeplinkExternalLogout} from '#/core/navigation/link-actions'
import {every, latest} from '#/core/store/watchers'

import {externalLoginSuccess, openIdConnectLogout} from './external-auth-actions'
import {openIdConnectAuthenticationFlow} from './login-journey'
import {externalLoginSuccessFlow, handleDeeplinkExternalLoginFlow} from './login-return'
import {openIdConnectLogoutFlow} from './logout-journey'
import {handleDeeplinkExternalLogoutFlow} from './logout-return'

/**
 * Signing in and out through the publisher's own pages. A journey that has begun always runs to its end, and so does a
 * return link when it arrives a second time.
 */
export function* externalAuthFlow() {
  yield all([
    every(openIdConnectAuthentication, openIdConnectAuthenticationFlow),
    every(openIdConnectLogout, openIdConnectLogoutFlow),
    latest(externalLoginSuccess, externalLoginSuccessFlow),
    every(handleDeeplinkExternalLogin, handleDeeplinkExternalLoginFlow),
    every(handleDeeplinkExternalLogout, handleDeeplinkExternalLogoutFlow),
  ])
}
