import {createAction, createReducer} from '@reduxjs/toolkit'

import {logout, userInfoReset} from '#/backend/user/user-info-actions'
import {hasUserChangedElsewhere} from '#/backend/user/user-info-reducer'
import {EExternalWebContentModule} from '#/core/config/web-content-modules'
import {reset} from '#/core/store/root-actions'
import {defineSlice} from '#/core/store/slice'

interface ModuleState {
  /** Whether the next page that loads must clear its local storage. */
  clearLocalStorage: boolean
}

type Modules = Partial<Record<string, ModuleState>>

interface ExternalWebContentState extends ModuleState {
  externalWebContentModules: Modules
  /**
   * Only set in browsers. Web pages store their data under keys that contain this id, so that users can't read each other's data.
   * The id and the signed-in user are persisted in the same file, so that they always match. Undefined after a full reset, and
   * after an update from a release without ids.
   */
  webStorageId?: string
}

export interface WithExternalWebContent {
  externalWebContent?: ExternalWebContentState
}

export const externalWebContentModulesRefreshClear = ({clear}: {clear: boolean}): Modules =>
  Object.fromEntries(Object.values(EExternalWebContentModule).map(key => [key, {clearLocalStorage: clear}]))

const externalWebContentModulesClear = ({externalWebContentModules}: ExternalWebContentState, clear: boolean): Modules =>
  Object.fromEntries(
    Object.entries(externalWebContentModules).map(([key, module]) => [key, {...module, clearLocalStorage: clear}]),
  )

const defaultExternalWebContentModules = externalWebContentModulesRefreshClear({clear: false})

const defaultExternalWebContentState: ExternalWebContentState = {
  clearLocalStorage: false,
  externalWebContentModules: defaultExternalWebContentModules,
}

export const didClearExternalWebContentLocalStorage = createAction('CLEARED_EXTERNALWEB_LOCALSTORAGE', (moduleKey?: string) => ({
  payload: moduleKey,
}))

/**
 * Dispatched when another user has signed in. Pages that are still open may store data of the previous user. On phones, the app
 * can't prevent this, so `mustClearStorage` is true, and the next page that loads clears the storage.
 */
export const otherUserSignedIn = createAction<{mustClearStorage: boolean}>('OTHER_READER_CAME')

export const setWebStorageId = createAction<string>('SET_WEB_STORAGE_ID')

/** Sets or resets the flags of all modules. */
const withClearFlags = (state: ExternalWebContentState, clear: boolean): ExternalWebContentState => ({
  ...state,
  clearLocalStorage: clear,
  externalWebContentModules: externalWebContentModulesClear(state, clear),
})

/** Records which modules (tabs with a website) must clear the local storage when their next page loads. */
export const externalWebContentReducer = createReducer(defaultExternalWebContentState, builder =>
  builder
    .addCase(logout, state => withClearFlags(state, true))
    .addCase(userInfoReset, state => withClearFlags(state, true))
    .addCase(reset, () => withClearFlags(defaultExternalWebContentState, true))
    .addCase(otherUserSignedIn, (state, {payload: {mustClearStorage}}) =>
      mustClearStorage ? withClearFlags(state, true) : state,
    )
    .addCase(setWebStorageId, (state, {payload}) => void (state.webStorageId = payload))
    .addCase(didClearExternalWebContentLocalStorage, (state, {payload: moduleKey}) => {
      const areAllModulesCleared = !moduleKey
      if (areAllModulesCleared) return withClearFlags(state, false)
      state.externalWebContentModules[moduleKey] = {clearLocalStorage: false}
    }),
)

export const externalWebContentSlice = defineSlice({
  name: 'externalWebContent',
  reducer: externalWebContentReducer,
  stored: 'unencrypted',
  // If the user has changed in another window, this window must use the storage id from there.
  afterMergeWithOtherWindow(mergedState, _current, otherWindowChange) {
    if (!hasUserChangedElsewhere(otherWindowChange)) return mergedState
    const {externalWebContent} = otherWindowChange.fileNow as WithExternalWebContent
    return {...mergedState, webStorageId: externalWebContent?.webStorageId}
  },
})

export const shouldClearExternalWebContentLocalStorage = (
  {externalWebContent: state}: WithExternalWebContent,
  moduleKey?: string,
) => {
  const flags = moduleKey ? state?.externalWebContentModules?.[moduleKey] : state
  return flags?.clearLocalStorage ?? false
}
