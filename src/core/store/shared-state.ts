import {createAction} from '@reduxjs/toolkit'

import {otherWindows} from '#/platform/other-windows'

import {mergeChanges} from './merge-changes'
import {isStored, type Slice} from './slice'
import {getWriteTime, readStateFile} from './state-file'
import type {StoredState} from './state-loaded'
import {parseState} from './state-serializer'

/** What another browser window has changed. */
export interface OtherWindowChange {
  /** This window's Redux state when it was last in sync with the state file. */
  syncedState: StoredState
  /** Content of the state file when this window was last in sync, and after other windows have changed the file. */
  fileBefore: StoredState
  fileNow: StoredState
}

/** Dispatched when other windows have stored changes. Each slice merges them into its own state. */
export const stateChangedInOtherWindow = createAction<OtherWindowChange>('persist/SHARED')

const restoreSlices = (stored: StoredState, slices: Slice[]) =>
  Object.fromEntries(slices.flatMap(({name, restore}) => (name in stored ? [[name, restore(stored[name])]] : [])))

/** Merges the changes of other windows into `syncedState`. */
const getMergedState = ({syncedState, fileBefore, fileNow}: OtherWindowChange) => {
  const mergeSlice = (name: string) =>
    mergeChanges({before: syncedState[name], now: syncedState[name]}, {before: fileBefore[name], now: fileNow[name]})
  return {...syncedState, ...Object.fromEntries(Object.keys(fileNow).map(name => [name, mergeSlice(name)]))}
}

/**
 * Several browser windows share one stored state, but not their memory. Before a window writes, it merges what others have
 * written.
 *
 * Example: the user saves an article in window A and selects a larger font in window B. A writes the file first. Before B writes,
 * `readChanges` sees that the file is newer than at B's last check: `fileNow` has an article that `fileBefore` doesn't have. B
 * adds the article to its own state, then writes the file with the article and the font size.
 */
export function createSharedState(
  key: string,
  slices: Slice[],
  dispatch: (action: ReturnType<typeof stateChangedInOtherWindow>) => unknown,
) {
  const storedSlices = slices.filter(isStored)
  let fileTime: number | undefined
  let syncedState: StoredState | undefined

  return {
    /**
     * Call this before the state is loaded and after each write. Returns whether the file's modification time has changed. If it
     * hasn't, other windows don't notice the write.
     */
    async checkFileTime() {
      if (!otherWindows.mayExist) return true
      const timeBefore = fileTime
      fileTime = await getWriteTime(key)
      return fileTime !== timeBefore
    },
    /** Call this when the file has the same content as `state`. */
    markAsStored(state: StoredState) {
      syncedState = state
    },
    /** Reads the changes of other windows. Returns a function that merges them into the state synchronously. */
    async readChanges() {
      if (!otherWindows.mayExist || !syncedState) return
      const latestFileTime = await getWriteTime(key)
      const text = latestFileTime === fileTime ? undefined : await readStateFile(key)
      if (text === undefined) return
      const fileNow = restoreSlices((await parseState(text)).state, storedSlices)
      const fileBefore = restoreSlices(JSON.parse(JSON.stringify(syncedState)), storedSlices)
      const otherWindowChange: OtherWindowChange = {syncedState, fileBefore, fileNow}
      return () => {
        dispatch(stateChangedInOtherWindow(otherWindowChange))
        // Later changes of other windows must be compared with this merged state, even if the next write fails.
        syncedState = getMergedState(otherWindowChange)
        fileTime = latestFileTime
      }
    },
  }
}

export type SharedState = ReturnType<typeof createSharedState>
