import {createAction} from '@reduxjs/toolkit'

import {otherWindows} from '#/platform/other-windows'

import {mergeChanges} from './merge-changes'
import type {Slice} from './slice'
import {getWriteTime, readStateFile} from './state-file'
import type {StoredState} from './state-loaded'
import {readStateText} from './state-text'

interface Exchange {
  /** Our state when this window and the file last agreed. */
  ours: StoredState
  /** What the others had before them then, and what they have stored since. */
  before: StoredState
  now: StoredState
}

/** Other windows have stored changes; each slice adds them to its own. */
export const stateShared = createAction<Exchange>('persist/SHARED')

const restoreAll = (stored: StoredState, slices: Slice[]) =>
  Object.fromEntries(slices.flatMap(({name, restore}) => (name in stored ? [[name, restore(stored[name])]] : [])))

/** Our state as it was when this window and the file last agreed, with what the others have changed since. */
const withNews = ({ours, before, now}: Exchange) => {
  const merge = (name: string) => mergeChanges({before: ours[name], now: ours[name]}, {before: before[name], now: now[name]})
  return {...ours, ...Object.fromEntries(Object.keys(now).map(name => [name, merge(name)]))}
}

/**
 * Several windows of a browser store one state, and none sees the other's memory. This one takes over what the others have
 * stored since it looked last.
 *
 * In window A the reader saves an article, in window B she chooses large letters. A writes the file first. Before B writes,
 * `findNews` sees that the file is younger than B's last look at it, and finds what A has changed: `now` has an article that
 * `before` hasn't. B adds it to its own state, and writes the file with the article and the large letters.
 */
export function createSharedState(item: string, slices: Slice[], dispatch: (action: ReturnType<typeof stateShared>) => unknown) {
  const kept = slices.filter(({stored}) => stored !== 'no')
  let time: number | undefined
  let ours: StoredState | undefined

  return {
    /** To be called before the state is loaded, and after it was written. Tells whether the others see a new file. */
    async lookAtFile() {
      if (!otherWindows.mayExist) return true
      const timeBefore = time
      time = await getWriteTime(item)
      return time !== timeBefore
    },
    /** From here on this state and the file are the same. */
    agree(state: StoredState) {
      ours = state
    },
    /** Reads what the others have stored. Whoever calls what it gives takes that over, in one step. */
    async findNews() {
      if (!otherWindows.mayExist || !ours) return
      const latest = await getWriteTime(item)
      const text = latest === time ? undefined : await readStateFile(item)
      if (text === undefined) return
      const now = restoreAll((await readStateText(text)).state, kept)
      const before = restoreAll(JSON.parse(JSON.stringify(ours)), kept)
      const exchange = {ours, before, now}
      return () => {
        dispatch(stateShared(exchange))
        // The write that follows may fail, and the others store more meanwhile.
        ours = withNews(exchange)
        time = latest
      }
    },
  }
}

export type SharedState = ReturnType<typeof createSharedState>
