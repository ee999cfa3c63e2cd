import {createAction} from '@reduxjs/toolkit'

/** The stored slices by name, as they were written. */
export type StoredState = Record<string, unknown>

interface Loaded {
  /** Absent when nothing was stored or it couldn't be used. */
  state?: StoredState
  error?: unknown
}

/** Tells that loading the stored state is over; each slice takes its stored value. */
export const stateLoaded = createAction<Loaded>('persist/REHYDRATE')
