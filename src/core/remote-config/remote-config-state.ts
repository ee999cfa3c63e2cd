/*
 * Keeps two values of the remote configuration in the Redux state: whether the next fetch skips
 * the cache, and a version string. Each setter replaces one field, while `remoteConfigDidFetch`
 * has no case here and leaves both as they are. The selectors need the slice mounted as
 * `remoteConfig`.
 */
import {createAction, createReducer} from '@reduxjs/toolkit'

import {defineSlice} from '#/core/store/slice'

interface RemoteConfigState {
  /** Whether the next fetch ignores the cache. */
  forceFetch: boolean
  version: string
}

export interface WithRemoteConfig {
  remoteConfig: RemoteConfigState
}

export const setRemoteConfigForceFetch = createAction<boolean>('SET_REMOTE_CONFIG_FORCE_FETCH')
export const setRemoteConfigVersion = createAction<string>('SET_REMOTE_CONFIG_VERSION')
export const remoteConfigDidFetch = createAction('REMOTE_CONFIG_DID_FETCH')

const defaultRemoteConfigState: RemoteConfigState = {forceFetch: false, version: 'DEFAULT'}

/**
 * `void` makes each case return undefined. Immer throws if a case changes the draft and returns
 * another value as well.
 */
export const remoteConfigReducer = createReducer(defaultRemoteConfigState, builder =>
  builder
    .addCase(setRemoteConfigForceFetch, (state, {payload}) => void (state.forceFetch = payload))
    .addCase(setRemoteConfigVersion, (state, {payload}) => void (state.version = payload)),
)

export const remoteConfigSlice = defineSlice({name: 'remoteConfig', reducer: remoteConfigReducer, stored: 'unencrypted'})

export const selectRemoteConfigForceFetch = (state: WithRemoteConfig) => state.remoteConfig.forceFetch
export const selectRemoteConfigVersion = (state: WithRemoteConfig) => state.remoteConfig.version
