import {createAction} from '@reduxjs/toolkit'

/** Maps the name of each slice to its stored value. */
export type StoredState = Record<string, unknown>

interface Loaded {
  /** Undefined if nothing was stored or the stored state was unusable. */
  state?: StoredState
  error?: unknown
  /** Names of slices that keep their current value. */
  keptSlices?: string[]
}

/** Dispatched when the stored state has been loaded. Each slice takes its stored value. */
export const stateLoaded = createAction<Loaded>('persist/REHYDRATE')
