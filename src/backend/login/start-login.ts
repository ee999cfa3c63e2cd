import {createAction} from '@reduxjs/toolkit'

import {config} from '#/core/config/config'
import {navigate} from '#/core/navigation/navigation-service'
import {Store} from '#/core/store/store'
import {EAppRouteName} from '#/core/navigation/routes'

export type OpenIdPrompt = 'SIGN_IN' | 'SIGN_UP'

/** The journey through the publisher's own login pages. */
export const openIdConnectAuthentication = createAction<OpenIdPrompt | undefined>('OPENID_CONNECT_AUTHENTICATION')

/** The one way in which screens ask for a sign-in. */
export function startLogin() {
  if (config.externalAuth.signInEnabled) void Store.dispatch(openIdConnectAuthentication('SIGN_IN'))
  else navigate(EAppRouteName.LOGIN, {successCallbackPayload: undefined})
}
