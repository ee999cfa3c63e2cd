import {putResolve} from 'redux-saga/effects'

import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {isTError, showErrorAlert, TError} from '#/backend/errors/coded-error'
import {getExternalLogoutDeeplinkBaseUrl} from '#/core/navigation/app-links'
import {browserOpener} from '#/core/navigation/browser-opener'
import {handleDeeplinkExternalLogout} from '#/core/navigation/link-actions'
import {typedCall} from '#/core/store/typed-effects'

import {AUTH_ERROR, AUTH_STATUS} from './external-auth-status'
import {logoutJourneys} from './journeys'
import {getPartialLogoutURL as getLogoutUrl} from './redirect-addresses'
import {showFailure} from './show-failure'
import {logExternalLogoutStatus} from './status-log'
import {validateURL} from './validate-url'

/** Logs the user out on the publisher's page too. The logout is completed when that page redirects to the app. */
export function* openIdConnectLogoutFlow() {
  const journeyId = logoutJourneys.start()
  if (!ConnectivityListener.isInternetAccessible()) {
    showErrorAlert(new TError(AUTH_ERROR.NO_INTERNET))
    return logExternalLogoutStatus(AUTH_STATUS.NO_INTERNET, journeyId)
  }
  logExternalLogoutStatus(AUTH_STATUS.STARTED, journeyId)
  try {
    const {uri} = yield* typedCall(getLogoutUrl, {retries: 1, journeyId})
    if (!uri || !validateURL(uri)) {
      logExternalLogoutStatus(AUTH_STATUS.URL_INVALID, journeyId)
      throw new TError(AUTH_ERROR.AUTHENTICATION_FAILED)
    }
    logExternalLogoutStatus(AUTH_STATUS.URL_RECEIVED, journeyId)
    const result = yield* typedCall(browserOpener.openAuthBrowser, uri, getExternalLogoutDeeplinkBaseUrl())
    if (result.type !== 'success') {
      // This status is also used if the user has closed the browser.
      logExternalLogoutStatus(AUTH_STATUS.URL_INVALID, journeyId, {...result})
      throw new TError(AUTH_ERROR.AUTHENTICATION_FAILED)
    }
    logExternalLogoutStatus(AUTH_STATUS.BROWSER_REDIRECTED, journeyId)
    yield putResolve(handleDeeplinkExternalLogout(result.url))
  } catch (error) {
    if (!isTError(error)) logExternalLogoutStatus(AUTH_STATUS.BROWSER_FAILED, journeyId)
    showFailure(error, AUTH_ERROR.BROWSER_FAILED)
  }
}
