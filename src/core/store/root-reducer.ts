import {combineReducers, type Reducer, type UnknownAction} from '@reduxjs/toolkit'

import {mergeChanges} from './merge-changes'
import {STATE_VERSION} from './migrations'
import {isStored, type Slice} from './slice'
import {stateChangedInOtherWindow} from './shared-state'
import {stateLoaded} from './state-loaded'
import type {PersistedPart} from './store'

const NOT_LOADED: PersistedPart['_persist'] = {version: STATE_VERSION, rehydrated: false}

const persistReducer = (state = NOT_LOADED, action: UnknownAction) =>
  stateLoaded.match(action) ? {...state, rehydrated: true} : state

/**
 * When the stored state has been loaded, the slice takes its stored value, or its defaults if there is none. Later, it merges the
 * changes of other browser windows.
 */
const withStoredState =
  ({name, reducer, afterMergeWithOtherWindow}: Slice): Reducer =>
  (state, action) => {
    if (stateLoaded.match(action)) {
      const {state: storedState, keptSlices} = action.payload
      return keptSlices?.includes(name) ? state : (storedState?.[name] ?? reducer(undefined, action))
    }
    if (!stateChangedInOtherWindow.match(action) || !(name in action.payload.fileNow)) return reducer(state, action)
    const {syncedState, fileBefore, fileNow} = action.payload
    // `syncedState` is the state of this window when it last had the same content as the state file.
    const ownChange = {before: syncedState[name], now: state}
    const otherChange = {before: fileBefore[name], now: fileNow[name]}
    const mergedState = mergeChanges(ownChange, otherChange)
    // Some slices correct values here that must not be merged field by field.
    return afterMergeWithOtherWindow(mergedState, state, action.payload)
  }

export const createRootReducer = (slices: Slice[]) =>
  combineReducers({
    ...Object.fromEntries(slices.map(slice => [slice.name, isStored(slice) ? withStoredState(slice) : slice.reducer])),
    _persist: persistReducer,
  })
