import {createAction} from '@reduxjs/toolkit'

/** The links with which signing in and out ends; each carries the whole link. */
export const handleDeeplinkExternalLogin = createAction<string>('HANDLE_DEEPLINK_EXTERNAL_LOGIN')
export const handleDeeplinkExternalLogout = createAction<string>('HANDLE_DEEPLINK_EXTERNAL_LOGOUT')
