import {type Action, createAction} from '@reduxjs/toolkit'

import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {getCurrentRouteName} from '#/core/navigation/current-route'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {Store} from '#/core/store/store'
import {whenAlertsAreAnswered} from '#/platform/alert'

export type OpenIdPrompt = 'SIGN_IN' | 'SIGN_UP'

/** The journey through the publisher's own login pages, and what waits for its end. */
export const openIdConnectAuthentication = createAction(
  'OPENID_CONNECT_AUTHENTICATION',
  (prompt?: OpenIdPrompt, waiting?: Action) => ({payload: prompt, meta: {waiting}}),
)

/** Says that the reader is signed in now, to what waited for it. */
export const authorizationCallback = createAction<Action>('AUTHORIZATION_CALLBACK')

/** What a button for signing in does, on every screen. */
export function startLogin() {
  const {signInEnabled} = config.externalAuth
  reportEvent(EAnalyticsEvent.CLICKED_LOGIN_BUTTON, {signInType: signInEnabled ? 'oidc' : 'internal'})
  if (signInEnabled) void Store.dispatch(openIdConnectAuthentication('SIGN_IN'))
  else navigate(EAppRouteName.LOGIN, {successCallbackPayload: undefined})
}

/** The publisher's login pages lie over the application. */
export const loginPages = {areOpen: false}

/**
 * Leads a reader to the login who didn't ask for it; `waiting` goes on once they are signed in. Several things may need
 * it at once: the first one opens it.
 */
export function requireLogin(waiting?: Action) {
  if (!config.externalAuth.signInEnabled) {
    if (getCurrentRouteName() !== EAppRouteName.LOGIN) navigate(EAppRouteName.LOGIN, {successCallbackPayload: waiting})
  } else if (!loginPages.areOpen) {
    loginPages.areOpen = true
    // The reader is often told first why; no phone opens another window over an alert.
    void whenAlertsAreAnswered().then(() => Store.dispatch(openIdConnectAuthentication('SIGN_IN', waiting)))
  }
}
