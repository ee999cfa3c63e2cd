import {combineReducers, type Reducer, type UnknownAction} from '@reduxjs/toolkit'

import {STATE_VERSION} from './migrations'
import type {Slice} from './slice'
import {stateLoaded} from './state-loaded'
import type {PersistedPart} from './store'

const NOT_LOADED: PersistedPart['_persist'] = {version: STATE_VERSION, rehydrated: false}

const persistReducer = (state = NOT_LOADED, action: UnknownAction) =>
  stateLoaded.match(action) ? {...state, rehydrated: true} : state

/** Takes what was stored; a slice of which nothing is there has its defaults. */
const restoring =
  ({name, reducer}: Slice): Reducer =>
  (state, action) =>
    stateLoaded.match(action) ? (action.payload.state?.[name] ?? reducer(undefined, action)) : reducer(state, action)

export const createRootReducer = (slices: Slice[]) =>
  combineReducers({
    ...Object.fromEntries(slices.map(slice => [slice.name, slice.stored === 'no' ? slice.reducer : restoring(slice)])),
    _persist: persistReducer,
  })
