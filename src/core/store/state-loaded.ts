import {createAction} from '@reduxjs/toolkit'

/** The stored slices by name, as they were written. */
export type StoredState = Record<string, unknown>

interface Loaded {
  /** Undefined if nothing was stored or the stored state was unusable. */
  state?: StoredState
  error?: unknown
}

/** Dispatched when the stored state has been loaded. Each slice takes its stored value. */
export const stateLoaded = createAction<Loaded>('persist/REHYDRATE')
