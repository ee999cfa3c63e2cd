import {reportFailure} from '#/core/failures/report-failure'
import {keyValueStore} from '#/platform/key-value-store'
import {otherWindows} from '#/platform/other-windows'

import type {SharedState} from './shared-state'
import {writeStateFile} from './state-file'
import type {StoredState} from './state-loaded'
import {writeStateText} from './state-text'
import type {Persistor} from './store'

/** Changes that follow one another within this time are written together. */
const GATHERING_TIME = 400

/** More than fit into one step of the clock that gives files their times. */
const MOST_WRITES = 20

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

  /** Other windows know a new file by its time, which two writes may share when one follows the other within milliseconds. */
  async function writeNewFile(parts: string[]) {
    for (let writes = 0; writes < MOST_WRITES; writes++) {
      await writeStateFile(item, parts)
      if (await shared.lookAtFile()) return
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
