import {createAction} from '@reduxjs/toolkit'

import type {SessionData} from '#/backend/session/session-data'
import type {EProfileValues} from '#/backend/user/user-enums'
import type {
  Brandproduct,
  InternalToken,
  ProfileValueEntry,
  ProfileValueState,
  SubscriptionState,
} from '#/backend/user/user-info-state'
import {reset, switchEnvironments} from '#/core/store/root-actions'
import {stateChangedInOtherWindow} from '#/core/store/shared-state'

export type ProfileValue = ProfileValueState['value'] | Brandproduct

export interface ProfileValueRequest {
  type: EProfileValues
  /** Selects the entry of the backend's list that is stored in the Redux state. Defaults to the first entry. */
  mapResultToStateValue?: (list: ProfileValueEntry[]) => ProfileValue
  /** Whether the whole list is also stored on the device, outside the Redux state. */
  storeInAsyncStorage?: boolean
}

export interface TokenRequest {
  tokenResource: string
  tryStoredTokensFirst: boolean
  forceBackendToRefresh: boolean
  requestedTokenName?: string
  successCallback?: (tokens: InternalToken[]) => void
  /** `stored` is set if the request failed with an HTTP error. It contains the tokens that were stored before. */
  errorCallback?: (error: unknown, stored?: InternalToken[]) => void
}

export type LoginResult = Omit<SubscriptionState, 'error' | 'tokens'> & {email: string; name?: string}

/** The payload is true to open a new session even if the current one is still valid. */
export const openSessionStart = createAction<boolean>('FETCH_SESSION_START')
export const openSessionSuccess = createAction<SessionData>('FETCH_SESSION_SUCCESS')
export const openSessionFail = createAction<unknown>('FETCH_SESSION_FAIL')
export const openSessionReset = createAction('FETCH_SESSION_RESET')

export const fetchProfileValueStart = createAction<ProfileValueRequest>('FETCH_PROFILE_VALUE_START')
export const fetchProfileValueSuccess = createAction<{type: EProfileValues; value: ProfileValue}>('FETCH_PROFILE_VALUE_SUCCESS')
export const fetchProfileValueFail = createAction<{type: EProfileValues; error: unknown}>('FETCH_PROFILE_VALUE_FAIL')
export const fetchProfileValueReset = createAction<EProfileValues>('FETCH_PROFILE_VALUE_RESET')

export const validateSubscriptionStart = createAction<{email: string; password: string}>('VALIDATE_SUBSCRIPTION_START')
export const validateSubscriptionSuccess = createAction<LoginResult>('VALIDATE_SUBSCRIPTION_SUCCESS')
export const validateSubscriptionFail = createAction<unknown>('VALIDATE_SUBSCRIPTION_FAIL')
export const validateSubscriptionReset = createAction('VALIDATE_SUBSCRIPTION_RESET')
export const logout = createAction('LOGOUT')

export const fetchTokensStart = createAction<TokenRequest>('FETCH_TOKENS_START')
export const prefetchTokensStart = createAction<{tryStoredTokensFirst: boolean}>('PREFETCH_TOKENS_START')
export const fetchTokensSuccess = createAction<{tokenResource: string; tokens: InternalToken[]}>('FETCH_TOKENS_SUCCESS')
/** The payload is the token resource. */
export const fetchTokensFail = createAction<string>('FETCH_FRESH_TOKEN_FAIL')
export const clearTokens = createAction('CLEAR_TOKENS')

export const changeRegion = createAction<ProfileValueEntry>('CHANGE_REGION')
export const changeBrandproduct = createAction<Brandproduct>('CHANGE_BRANDPRODUCT')
export const userInfoReset = createAction('USER_INFO_RESET')

/**
 * Actions after which another user or nobody may be signed in, for example because the user has signed out in another browser
 * window. Doesn't include login and logout.
 */
export const possibleUserChanges = [changeBrandproduct, reset, switchEnvironments, stateChangedInOtherWindow]
