import {createAction} from '@reduxjs/toolkit'

/** Dispatched for the links that return to the app after login or logout. The payload is the whole link. */
export const handleDeeplinkExternalLogin = createAction<string>('HANDLE_DEEPLINK_EXTERNAL_LOGIN')
export const handleDeeplinkExternalLogout = createAction<string>('HANDLE_DEEPLINK_EXTERNAL_LOGOUT')
