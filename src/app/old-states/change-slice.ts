import {isRecord} from '#/core/store/lay-over'
import type {StoredState} from '#/core/store/state-loaded'

export type Fields = Record<string, unknown>

export const recordOf = (value: unknown): Fields => (isRecord(value) ? value : {})

/** In place of a stored value: the present default comes back when the state is loaded. */
export const DEFAULT = undefined

/** A step that changes some fields of a slice. One that isn't there has its defaults anyway. */
export const change =
  (name: string, changes: Fields | ((slice: Fields) => Fields)) =>
  (state: StoredState): StoredState => {
    if (!(name in state)) return state
    const slice = recordOf(state[name])
    return {...state, [name]: {...slice, ...(typeof changes === 'function' ? changes(slice) : changes)}}
  }

/** A step that gives slices all their defaults again. */
export const resetSlices =
  (...names: string[]) =>
  (state: StoredState): StoredState => ({...state, ...Object.fromEntries(names.map(name => [name, {}]))})

export const without =
  (...names: string[]) =>
  (state: StoredState): StoredState =>
    Object.fromEntries(Object.entries(state).filter(([name]) => !names.includes(name)))

export const inOrder =
  (...steps: ((state: StoredState) => StoredState)[]) =>
  (state: StoredState) =>
    steps.reduce((changed, step) => step(changed), state)
