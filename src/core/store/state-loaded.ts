import {createAction} from '@reduxjs/toolkit'

/** The stored slices by name, as they were written. */
export type StoredState = Record<string, unknown>

interface Loaded {
  /** Absent when nothing was stored or it couldn't be used. */
  state?: StoredState
  error?: unknown
}

/**
 * Tells that loading the stored state is over. A slice takes its stored value by itself; a reducer that handles this
 * action decides instead, from `payload.state`.
 */
export const stateLoaded = createAction<Loaded>('persist/REHYDRATE')
