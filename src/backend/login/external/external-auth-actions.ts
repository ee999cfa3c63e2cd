import {createAction} from '@reduxjs/toolkit'

/** Who came back from the publisher's login page. */
export interface ExternalLogin {
  subscriptionID: number
  subscriptionReference: string
  subscriptionUserReference?: string
  subscriptionUserName?: string
  subscriptionFriendlyName?: string
}

export const openIdConnectLogout = createAction('OPENID_CONNECT_LOGOUT')
export const externalLoginSuccess = createAction<ExternalLogin>('EXTERNAL_LOGIN_SUCCESS')
