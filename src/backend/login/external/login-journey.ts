import {putResolve} from 'redux-saga/effects'

import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {showErrorAlert, TError} from '#/backend/errors/coded-error'
import {loginPages, type openIdConnectAuthentication, type OpenIdPrompt} from '#/backend/login/start-login'
import {config} from '#/core/config/config'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {getExternalLoginDeeplinkBaseUrl} from '#/core/navigation/app-links'
import {browserOpener} from '#/core/navigation/browser-opener'
import {handleDeeplinkExternalLogin} from '#/core/navigation/link-actions'
import {isSuperseded, createOpenRequest} from '#/core/navigation/open-request'
import {typedCall} from '#/core/store/typed-effects'

import {AUTH_ERROR, AUTH_STATUS} from './external-auth-status'
import {loginJourneys} from './journeys'
import {getRedirectURL} from './redirect-addresses'
import {showFailure} from './show-failure'
import {logExternalLoginStatus} from './status-log'
import {validateURL} from './validate-url'

let openLoginCount = 0

/** Opens the publisher's login page. The login is completed when that page redirects to the app. */
export function* openIdConnectAuthenticationFlow(action: ReturnType<typeof openIdConnectAuthentication>) {
  openLoginCount++
  loginPages.areOpen = true
  try {
    yield* runLogin(action)
  } finally {
    // The user may have pressed a login button again in the meantime, which opens another login page.
    openLoginCount--
    loginPages.areOpen = openLoginCount > 0
  }
}

function* runLogin({payload: prompt, meta}: ReturnType<typeof openIdConnectAuthentication>) {
  const openRequest = createOpenRequest()
  const journeyId = loginJourneys.start(meta.nextAction)
  if (!ConnectivityListener.isInternetAccessible()) {
    showErrorAlert(new TError(AUTH_ERROR.NO_INTERNET))
    return logExternalLoginStatus(AUTH_STATUS.NO_INTERNET, journeyId)
  }
  logExternalLoginStatus(AUTH_STATUS.STARTED, journeyId)
  try {
    const loginUrl = yield* typedCall(getLoginUrl, journeyId, prompt)
    logExternalLoginStatus(AUTH_STATUS.URL_RECEIVED, journeyId)
    // The login page must not cover an edition or article that the user has opened in the meantime.
    if (isSuperseded(openRequest)) return
    const returnUrl = getExternalLoginDeeplinkBaseUrl()
    loginPages.lastOpenedMillis = Date.now()
    const result = yield* typedCall(browserOpener.openAuthBrowser, loginUrl, returnUrl)
    if (result.type === 'success') {
      logExternalLoginStatus(AUTH_STATUS.BROWSER_REDIRECTED, journeyId)
      yield putResolve(handleDeeplinkExternalLogin(result.url))
      return
    }
    const loginUrlWithoutQuery = loginUrl.split('?', 1)[0]
    logExternalLoginStatus(AUTH_STATUS.BROWSER_FAILED, journeyId, {
      ...result,
      modifiedUrl: loginUrlWithoutQuery,
      externalLoginDeeplinkBaseUrl: returnUrl,
    })
    const wasBrowserClosed = result.type === 'dismiss' || result.type === 'cancel'
    if (!wasBrowserClosed) throw new TError(AUTH_ERROR.AUTHENTICATION_FAILED)
  } catch (error) {
    showFailure(error, AUTH_ERROR.BROWSER_FAILED)
  }
}

async function getLoginUrl(journeyId: string, prompt?: OpenIdPrompt) {
  const {uri} = await getRedirectURL(/* retries */ 1, journeyId, prompt)
  const loginUrl = await applyUrlModifier(uri, journeyId)
  if (uri && validateURL(loginUrl)) return loginUrl
  logExternalLoginStatus(AUTH_STATUS.URL_INVALID, journeyId)
  throw new TError(AUTH_ERROR.AUTHENTICATION_FAILED)
}

/** Applies the configured `urlModifier` to the login URL. If it fails, the login continues with the original URL. */
async function applyUrlModifier(uri: string, journeyId: string) {
  try {
    return (await config.externalAuth.urlModifier?.(uri)) ?? uri
  } catch (error) {
    logExternalLoginStatus(AUTH_STATUS.URL_MODIFIER_FAILED, journeyId, {error: errorToLogEntry(error)})
    return uri
  }
}
