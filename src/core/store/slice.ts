import type {Reducer, UnknownAction} from '@reduxjs/toolkit'

import {type Parse, record} from '#/core/lenient-schema'
import {isRecord, mergeObjects} from '#/core/store/merge-objects'
import type {OtherWindowChange} from '#/core/store/shared-state'

/** A field whose name contains one of these words holds a secret. */
export const secretWords = ['token', 'secret', 'password', 'credential', 'cookie', 'session', 'email'] as const

type Secret<Name> = Name extends string
  ? Lowercase<Name> extends `${string}${(typeof secretWords)[number]}${string}`
    ? Name
    : never
  : never

type Stored = 'unencrypted' | 'encrypted' | 'no'

interface Description<State> {
  /** Key of the slice in the state and in the stored state. */
  name: string
  reducer: Reducer<State>
  /**
   * Use "encrypted" for tokens, credentials and personal data. Only phones encrypt them, because browsers have no safe place for
   * the key. "no" slices aren't stored.
   * If the name of a field suggests a secret, "unencrypted" is a type error that names this field.
   */
  stored: [Secret<keyof State>] extends [never] ? Stored : 'no' | 'encrypted' | `encrypted, for ${Secret<keyof State>}`
  /** These actions reset the slice to its defaults. */
  clearedBy?: readonly {match: (action: UnknownAction) => boolean}[]
  /** Validates the parts of a stored value that the defaults don't contain, such as entries by id and optional fields. */
  parseStored?: Parse<object>
  /** Adjusts the stored value when the app starts. */
  adjustStored?: (stored: State) => State
  /**
   * Called after the changes of other windows have been merged field by field. Corrects the values that must not be merged in this
   * way.
   */
  afterMergeWithOtherWindow?: (merged: State, stateBeforeMerge: State, otherWindowChange: OtherWindowChange) => State
  /** Whether the write of this change can be delayed, because losing it would do little harm. */
  canWriteLater?: (previousState: State, currentState: State) => boolean
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the tree holds slices of every kind
export interface Slice<State = any> {
  name: string
  reducer: Reducer<State>
  stored: Stored
  /** Merges the stored value into the defaults, so that fields added in a new version get their default value. */
  restore: (storedValue: unknown) => State
  afterMergeWithOtherWindow: (merged: State, stateBeforeMerge: State, otherWindowChange: OtherWindowChange) => State
  canWriteLater: (previousState: State, currentState: State) => boolean
}

export const isStored = ({stored}: Slice) => stored !== 'no'

const GET_DEFAULTS = {type: 'DEFAULTS'}

const getType = (value: unknown) =>
  Array.isArray(value) ? 'list' : isRecord(value) ? 'record' : value === null ? 'nothing' : 'single value'

/** A stored value is damaged if its type differs from that of its default. */
const hasSameType = (value: unknown, defaultValue: unknown) =>
  defaultValue === undefined || defaultValue === null || getType(value) === getType(defaultValue)

/** Defines a slice of the Redux state. It must be listed in the `slices` of a `feature.ts`. */
export function defineSlice<State>({
  name,
  reducer,
  stored,
  clearedBy = [],
  parseStored = record(),
  adjustStored,
  // Browser windows share the stored state, so the store merges their changes. By default, the result isn't adjusted.
  afterMergeWithOtherWindow = merged => merged,
  // By default, changes are written to the device without a long delay.
  canWriteLater = () => false,
}: Description<State>): Slice<State> {
  const isClearedBy = (action: UnknownAction) => clearedBy.some(({match}) => match(action))
  return {
    name,
    stored: stored as Stored,
    reducer: (state, action) => reducer(isClearedBy(action) ? undefined : state, action),
    restore(value) {
      const usableValue = parseStored(value)
      if (!usableValue) throw new Error(`No stored ${name}`)
      // If a stored value has another type than its default, the default is kept.
      const state = mergeObjects(reducer(undefined, GET_DEFAULTS) as object, usableValue, hasSameType) as State
      return adjustStored ? adjustStored(state) : state
    },
    afterMergeWithOtherWindow,
    canWriteLater,
  }
}
