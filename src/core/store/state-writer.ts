import {reportFailure} from '#/core/failures/report-failure'
import {setTimeoutPromise} from '#/core/wait'
import {keyValueStore} from '#/platform/key-value-store'
import {otherWindows} from '#/platform/other-windows'

import type {SharedState} from './shared-state'
import {writeStateFile} from './state-file'
import type {StoredState} from './state-loaded'
import {serializeState} from './state-serializer'
import type {Persistor} from './store'

/** Milliseconds. Changes within this time are written together. */
const WRITE_DELAY_MILLIS = 400

/**
 * Unimportant changes are delayed by the length of the stored state divided by this number, in milliseconds. Each write replaces
 * the whole file, so a long state is written less often.
 */
const LENGTH_PER_MILLISECOND = 100

/** In milliseconds. Browsers round the modification time of files, some of them to a whole second. */
const MAX_TIME_ROUNDING_MILLIS = 1000

export interface StateWriter extends Persistor {
  /** Call this after every change. It schedules a write. */
  handleChange: () => void
  /** Call this when the stored state has been loaded. */
  handleLoaded: () => void
}

/**
 * Writes the slices that `getSlices` returns, one write at a time, and only if one of them has changed. `getSlices` returns
 * undefined while the stored state is loading, so that the writer doesn't overwrite it.
 */
export function createStateWriter(
  key: string,
  getSlices: () => StoredState | undefined,
  shouldEncrypt: (name: string) => boolean,
  canWriteLater: (name: string, previousSlice: unknown, currentSlice: unknown) => boolean,
  sharedState: SharedState,
): StateWriter {
  let writtenSlices: StoredState | undefined
  let textLength = 0
  let latestSlices: StoredState = {}
  let timer: ReturnType<typeof setTimeout> | undefined
  let dueAt = Infinity
  let lastWrite = Promise.resolve()
  let mayHaveOlderCopy = true

  function markAsWritten(slices: StoredState) {
    writtenSlices = slices
    sharedState.markAsStored(slices)
  }

  async function write() {
    if (!getSlices()) return
    try {
      const isWritten = await otherWindows.withExclusiveLock(key, writeChanges)
      if (isWritten && mayHaveOlderCopy) await removeOlderCopy()
    } catch (error) {
      reportFailure('Unable to write the state', error)
    }
  }

  async function writeChanges() {
    const mergeOtherChanges = await sharedState
      .readChanges()
      .catch(error => reportFailure('Unable to read what other windows have stored', error))
    // There must be no `await` between these three lines. Otherwise, a change in between would never be written.
    const hasOwnChanges = !writtenSlices || !haveSameSlices(writtenSlices, getSlices()!)
    mergeOtherChanges?.()
    const slices = getSlices()!
    if (hasOwnChanges) {
      const parts = await serializeState(slices, shouldEncrypt)
      textLength = parts.reduce((length, part) => length + part.length, 0)
      await writeNewFile(parts)
      otherWindows.broadcast(key)
    }
    markAsWritten(slices)
    return hasOwnChanges
  }

  /**
   * Other windows detect a new file by its modification time. If the time hasn't changed because it is rounded, the file is
   * written again after a short pause.
   */
  async function writeNewFile(parts: string[]) {
    await writeStateFile(key, parts)
    let pauseMillis = 5
    while (!(await sharedState.checkFileTime()) && pauseMillis < MAX_TIME_ROUNDING_MILLIS && (await otherWindows.areOpen())) {
      await setTimeoutPromise(pauseMillis)
      await writeStateFile(key, parts)
      pauseMillis *= 2
    }
  }

  /**
   * Removes the state that earlier app versions stored in the key-value store. Otherwise, outdated data could be restored from it
   * later.
   */
  async function removeOlderCopy() {
    mayHaveOlderCopy = false
    await keyValueStore.removeItem(key).catch(error => reportFailure('Unable to remove the older copy of the state', error))
  }

  function flush() {
    clearTimeout(timer)
    dueAt = Infinity
    lastWrite = lastWrite.then(write)
    return lastWrite
  }

  function flushWithin(millis: number) {
    if (Date.now() + millis >= dueAt) return
    clearTimeout(timer)
    dueAt = Date.now() + millis
    timer = setTimeout(flush, millis)
  }

  function handleChange() {
    const previousSlices = latestSlices
    const slices = getSlices()!
    latestSlices = slices
    const changedNames = Object.keys(slices).filter(name => slices[name] !== previousSlices[name])
    if (!changedNames.length) return
    const isUnimportant = changedNames.every(name => canWriteLater(name, previousSlices[name], slices[name]))
    flushWithin(isUnimportant ? Math.max(WRITE_DELAY_MILLIS, textLength / LENGTH_PER_MILLISECOND) : WRITE_DELAY_MILLIS)
  }
  otherWindows.onBroadcast(key, () => flushWithin(WRITE_DELAY_MILLIS))

  function handleLoaded() {
    latestSlices = getSlices()!
    markAsWritten(latestSlices)
  }
  return {handleChange, flush, handleLoaded}
}

const haveSameSlices = (one: StoredState, other: StoredState) => Object.keys(other).every(name => one[name] === other[name])
