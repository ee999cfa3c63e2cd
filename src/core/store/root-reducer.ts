import {combineReducers, type Reducer, type UnknownAction} from '@reduxjs/toolkit'

import {STATE_VERSION} from './migrations'
import {stateLoaded} from './state-loaded'
import type {PersistedPart} from './store'

const NOT_LOADED: PersistedPart['_persist'] = {version: STATE_VERSION, rehydrated: false}

const persistReducer = (state = NOT_LOADED, action: UnknownAction) =>
  stateLoaded.match(action) ? {...state, rehydrated: true} : state

/** The stored value replaces the slice as a whole, unless the slice made something of the action itself. */
const restoring =
  (name: string, reducer: Reducer): Reducer =>
  (state, action) => {
    const next = reducer(state, action)
    if (!stateLoaded.match(action) || next !== state) return next
    return action.payload.state?.[name] ?? next
  }

export const createRootReducer = (reducers: Record<string, Reducer>, isStored: (slice: string) => boolean) =>
  combineReducers({
    ...Object.fromEntries(
      Object.entries(reducers).map(([name, reducer]) => [name, isStored(name) ? restoring(name, reducer) : reducer]),
    ),
    _persist: persistReducer,
  })
