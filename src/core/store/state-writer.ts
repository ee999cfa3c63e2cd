import {reportFailure} from '#/core/failures/report-failure'
import {setTimeoutPromise} from '#/core/wait'
import {keyValueStore} from '#/platform/key-value-store'
import {otherWindows} from '#/platform/other-windows'

import type {SharedState} from './shared-state'
import {writeStateFile} from './state-file'
import type {StoredState} from './state-loaded'
import {writeStateText} from './state-text'
import type {Persistor} from './store'

/** Changes that follow one another within this time are written together. */
const GATHERING_TIME = 400

/** Browsers give files their times in steps of some milliseconds, or of a whole second. */
const LONGEST_PAUSE = 1000

export interface StateWriter extends Persistor {
  /** To be called at every change; the write follows soon. */
  changed: () => void
  /** The state is as it was stored. */
  loaded: () => void
}

/**
 * Writes the slices that `getSlices` gives, one write at a time, and only when one of them has changed. It gives nothing
 * until the stored state is loaded, which must not be written over before.
 */
export function createStateWriter(
  item: string,
  getSlices: () => StoredState | undefined,
  isSealed: (name: string) => boolean,
  shared: SharedState,
): StateWriter {
  let written: StoredState | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  let lastWrite = Promise.resolve()
  let mayHaveOlderCopy = true

  function agree(slices: StoredState) {
    written = slices
    shared.agree(slices)
  }

  async function write() {
    if (!getSlices()) return
    try {
      const isWritten = await otherWindows.keepOut(item, writeChanges)
      if (isWritten && mayHaveOlderCopy) await removeOlderCopy()
    } catch (error) {
      reportFailure('Unable to write the state', error)
    }
  }

  async function writeChanges() {
    const takeOver = await shared.findNews().catch(error => reportFailure('Unable to read what other windows have stored', error))
    // Nothing may happen between these: what changes later is written the next time.
    const isOurs = !written || !isSame(written, getSlices()!)
    takeOver?.()
    const slices = getSlices()!
    if (isOurs) {
      await writeNewFile(await writeStateText(slices, isSealed))
      otherWindows.tell(item)
    }
    agree(slices)
    return isOurs
  }

  /** Other windows know a new file by its time, which it may share with the one before: then it is written once more. */
  async function writeNewFile(parts: string[]) {
    await writeStateFile(item, parts)
    for (let pause = 5; !(await shared.lookAtFile()) && pause < LONGEST_PAUSE && (await otherWindows.areOpen()); pause *= 2) {
      await setTimeoutPromise(pause)
      await writeStateFile(item, parts)
    }
  }

  /** Left alone, it could bring back an old state later. */
  async function removeOlderCopy() {
    mayHaveOlderCopy = false
    await keyValueStore.removeItem(item).catch(error => reportFailure('Unable to remove the older copy of the state', error))
  }

  function flush() {
    clearTimeout(timer)
    timer = undefined
    lastWrite = lastWrite.then(write)
    return lastWrite
  }

  function changed() {
    timer ??= setTimeout(flush, GATHERING_TIME)
  }
  otherWindows.onTold(item, changed)
  return {changed, flush, loaded: () => agree(getSlices()!)}
}

const isSame = (one: StoredState, other: StoredState) => Object.keys(other).every(name => one[name] === other[name])
