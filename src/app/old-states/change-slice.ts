import {isRecord} from '#/core/store/merge-objects'
import type {StoredState} from '#/core/store/state-loaded'

export type Fields = Record<string, unknown>

export const toRecord = (value: unknown): Fields => (isRecord(value) ? value : {})

/** Resets a field in a migration: `undefined` is replaced with the current default when the state is loaded. */
export const DEFAULT = undefined

/**
 * Creates a migration step that changes some fields of a slice. If the slice isn't stored, the step does nothing, because the
 * slice gets its defaults anyway.
 */
export const changeSlice =
  (name: string, changes: Fields | ((slice: Fields) => Fields)) =>
  (state: StoredState): StoredState => {
    if (!(name in state)) return state
    const slice = toRecord(state[name])
    return {...state, [name]: {...slice, ...(typeof changes === 'function' ? changes(slice) : changes)}}
  }

/** Creates a migration step that resets slices to their defaults. */
export const resetSlices =
  (...names: string[]) =>
  (state: StoredState): StoredState => ({...state, ...Object.fromEntries(names.map(name => [name, {}]))})

export const withoutSlices =
  (...names: string[]) =>
  (state: StoredState): StoredState =>
    Object.fromEntries(Object.entries(state).filter(([name]) => !names.includes(name)))

export const combineSteps =
  (...steps: ((state: StoredState) => StoredState)[]) =>
  (state: StoredState) =>
    steps.reduce((migratedState, step) => step(migratedState), state)
