import type {Reducer, UnknownAction} from '@reduxjs/toolkit'

import {isRecord, layOver} from '#/core/store/lay-over'

interface Description<State> {
  /** Under this name it stands in the state tree and in the stored state. */
  name: string
  reducer: Reducer<State>
  /** "sealed" on phones is for tokens, credentials and what names the reader; "no" starts anew with every run. */
  stored: 'plain' | 'sealed' | 'no'
  /** After these actions it has its defaults again. */
  clearedBy?: readonly {match: (action: UnknownAction) => boolean}[]
  /** What becomes of the stored value when the application starts. */
  restored?: (stored: State) => State
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the tree holds slices of every kind
export interface Slice<State = any> {
  name: string
  reducer: Reducer<State>
  stored: Description<State>['stored']
  /** The stored value, laid over the defaults: a field that a new version adds has its default for everyone. */
  restore: (stored: unknown) => State
}

const START = {type: 'DEFAULTS'}

/** A stored value in place of a list or a record of the defaults is damaged unless it is one too. */
const isOfItsKind = (value: unknown, earlier: unknown) =>
  (!isRecord(earlier) || isRecord(value)) && (!Array.isArray(earlier) || Array.isArray(value))

/** A part of the state, described where its actions are. `feature.ts` lists it. */
export function defineSlice<State>({name, reducer, stored, clearedBy = [], restored}: Description<State>): Slice<State> {
  const isCleared = (action: UnknownAction) => clearedBy.some(({match}) => match(action))
  return {
    name,
    stored,
    reducer: (state, action) => reducer(isCleared(action) ? undefined : state, action),
    restore(value) {
      if (typeof value !== 'object' || value === null || Array.isArray(value)) throw new Error(`No stored ${name}`)
      const state = layOver(reducer(undefined, START) as object, value, isOfItsKind) as State
      return restored ? restored(state) : state
    },
  }
}
