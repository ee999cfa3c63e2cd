import {reportFailure} from '#/core/report-failure'
import {keyValueStore} from '#/platform/key-value-store'

import {writeStateFile} from './state-file'
import type {StoredState} from './state-loaded'
import {writeStateText} from './state-text'
import type {Persistor} from './store'

/** Changes that follow one another within this time are written together. */
const GATHERING_TIME = 400

export interface StateWriter extends Persistor {
  /** To be called at every change; the write follows soon. */
  changed: () => void
}

/**
 * Writes the slices that `getSlices` gives, one write at a time, and only when one of them has changed. It gives nothing
 * until the stored state is loaded, which must not be written over before.
 */
export function createStateWriter(
  item: string,
  getSlices: () => StoredState | undefined,
  isSealed: (name: string) => boolean,
): StateWriter {
  let written: StoredState | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  let lastWrite = Promise.resolve()
  let mayHaveOlderCopy = true

  async function write() {
    const slices = getSlices()
    if (!slices || (written && isSame(written, slices))) return
    try {
      await writeStateFile(item, await writeStateText(slices, isSealed))
      written = slices
    } catch (error) {
      return reportFailure('Unable to write the state', error)
    }
    if (mayHaveOlderCopy) await removeOlderCopy()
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

  return {
    changed() {
      timer ??= setTimeout(flush, GATHERING_TIME)
    },
    flush,
  }
}

const isSame = (one: StoredState, other: StoredState) => Object.keys(other).every(name => one[name] === other[name])
