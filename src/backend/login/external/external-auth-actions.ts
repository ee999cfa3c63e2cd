import {createAction} from '@reduxjs/toolkit'

/** Data of the user who has logged in on the publisher's page. */
export interface ExternalLogin {
  subscriptionID: number
  subscriptionReference: string
  subscriptionUserReference?: string
  subscriptionUserName?: string
  subscriptionFriendlyName?: string
}

export const openIdConnectLogout = createAction('OPENID_CONNECT_LOGOUT')
export const externalLoginSuccess = createAction<ExternalLogin>('EXTERNAL_LOGIN_SUCCESS')
