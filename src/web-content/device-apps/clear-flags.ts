import {createAction, createReducer} from '@reduxjs/toolkit'

import {logout, userInfoReset, validateSubscriptionSuccess as userSignedIn} from '#/backend/user/user-info-actions'
import {reset} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'
import {externalWebContentModulesRefreshClear, otherUserSignedIn} from '#/web-content/module/module-state'

interface OnDeviceWebappState {
  modules: Partial<Record<string, {clearLocalStorage: boolean}>>
  /** Whether a user may have signed in since the last logout. The flag is stored under this name, so it isn't renamed. */
  hadReader: boolean
}

export interface WithOnDeviceWebapp {
  onDeviceWebapp?: OnDeviceWebappState
}

const createModulePayload = (moduleKey?: string) => ({payload: moduleKey})

/** Without a module key, the action applies to all modules. */
export const setClearOnDeviceWebappLocalStorage = createAction('SHOULD_CLEAR_ONDEVICEWEBAPP_LOCALSTORAGE', createModulePayload)
export const didClearOnDeviceWebappLocalStorage = createAction('CLEARED_ONDEVICEWEBAPP_LOCALSTORAGE', createModulePayload)

const createFlagsForAllModules = (clear: boolean) => externalWebContentModulesRefreshClear({clear})

const defaultOnDeviceWebappState: OnDeviceWebappState = {modules: createFlagsForAllModules(false), hadReader: true}

function setClearFlags({modules}: OnDeviceWebappState, shouldClear: boolean, moduleKey?: string) {
  if (moduleKey) modules[moduleKey] = {...modules[moduleKey], clearLocalStorage: shouldClear}
  else Object.assign(modules, createFlagsForAllModules(shouldClear))
}

/** Records which on-device web apps must clear their local storage when they next load. */
const onDeviceWebappReducer = createReducer(defaultOnDeviceWebappState, builder =>
  builder
    .addCase(setClearOnDeviceWebappLocalStorage, (state, {payload}) => setClearFlags(state, true, payload))
    .addCase(didClearOnDeviceWebappLocalStorage, (state, {payload}) => setClearFlags(state, false, payload))
    .addCase(userSignedIn, state => void (state.hadReader = true))
    .addCase(logout, state => {
      // This action is also dispatched for guests at every start, and must not delete the progress of their games.
      const mayHaveSignedIn = state.hadReader
      if (mayHaveSignedIn) setClearFlags(state, true)
      state.hadReader = false
    })
    .addCase(otherUserSignedIn, (state, {payload: {mustClearStorage}}) => {
      if (mustClearStorage) setClearFlags(state, true)
    })
    .addCase(userInfoReset, state => setClearFlags(state, true))
    .addCase(reset, () => ({...defaultOnDeviceWebappState, modules: createFlagsForAllModules(true)})),
)

export const onDeviceWebappSlice = defineSlice({name: 'onDeviceWebapp', reducer: onDeviceWebappReducer, stored: 'unencrypted'})

export const selectClearOnDeviceWebappLocalStorage = ({onDeviceWebapp}: WithOnDeviceWebapp, moduleKey: string) =>
  onDeviceWebapp?.modules[moduleKey]?.clearLocalStorage === true
