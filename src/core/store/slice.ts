import type {Reducer, UnknownAction} from '@reduxjs/toolkit'

interface Description<State> {
  /** Under this name it stands in the state tree and in the stored state. */
  name: string
  reducer: Reducer<State>
  /** "sealed" on phones is for tokens, credentials and what names the reader; "no" starts anew with every run. */
  stored: 'plain' | 'sealed' | 'no'
  /** After these actions it has its defaults again. */
  clearedBy?: readonly {match: (action: UnknownAction) => boolean}[]
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the tree holds slices of every kind
export type Slice<State = any> = Description<State>

/** A part of the state, described where its actions are. `feature.ts` lists it. */
export const defineSlice = <State>(description: Description<State>): Slice<State> => description
