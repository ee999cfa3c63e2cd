import {createAction} from '@reduxjs/toolkit'

import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {navigate} from '#/core/navigation/navigation-service'
import {Store} from '#/core/store/store'
import {EAppRouteName} from '#/core/navigation/routes'

export type OpenIdPrompt = 'SIGN_IN' | 'SIGN_UP'

/** The journey through the publisher's own login pages. */
export const openIdConnectAuthentication = createAction<OpenIdPrompt | undefined>('OPENID_CONNECT_AUTHENTICATION')

/** What a button for signing in does, on every screen. */
export function startLogin() {
  const {signInEnabled} = config.externalAuth
  reportEvent(EAnalyticsEvent.CLICKED_LOGIN_BUTTON, {signInType: signInEnabled ? 'oidc' : 'internal'})
  if (signInEnabled) void Store.dispatch(openIdConnectAuthentication('SIGN_IN'))
  else navigate(EAppRouteName.LOGIN, {successCallbackPayload: undefined})
}
