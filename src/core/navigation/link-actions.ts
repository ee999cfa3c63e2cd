import {createAction} from '@reduxjs/toolkit'

/** Dispatched when the publisher's login or logout page has redirected to the app. The payload is the redirect URL. */
export const handleDeeplinkExternalLogin = createAction<string>('HANDLE_DEEPLINK_EXTERNAL_LOGIN')
export const handleDeeplinkExternalLogout = createAction<string>('HANDLE_DEEPLINK_EXTERNAL_LOGOUT')
