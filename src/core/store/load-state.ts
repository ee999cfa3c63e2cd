import {reportFailure} from '#/core/failures/report-failure'
import {FileLog} from '#/core/file-log/file-log'
import {keyValueStore} from '#/platform/key-value-store'
import {otherWindows} from '#/platform/other-windows'
import {retryWhenActive} from '#/platform/retry-when-active'

import {type LoadMigrations, migrate, STATE_VERSION, versionOf} from './migrations'
import type {Slice} from './slice'
import {moveAside, readStateFile, setAside} from './state-file'
import type {StoredState} from './state-loaded'
import {parseState} from './state-serializer'

/**
 * Loads the stored slices and migrates them to the current version. Returns undefined if nothing was stored.
 * Unusable data is copied to a separate file. If a slice is unusable, the result doesn't contain it. If the whole state is
 * unusable, this function throws.
 */
export async function loadState(item: string, loadMigrations: LoadMigrations, slices: Slice[]): Promise<StoredState | undefined> {
  const stored = await readStored(item)
  if (!stored) return undefined
  if (versionOf(stored.state) > STATE_VERSION) FileLog.warning('The stored state was written by a newer version of the app')
  try {
    const {state, unusable} = restore(await migrate(stored.state, loadMigrations), slices)
    const lost = [...stored.unreadable, ...unusable]
    if (lost.length > 0) {
      reportFailure('Parts of the stored state could not be read', new Error(lost.join(', ')))
      await keep(item, stored.text)
    }
    return state
  } catch (error) {
    await keep(item, stored.text)
    throw error
  }
}

function restore(stored: StoredState, slices: Slice[]) {
  const state: StoredState = {}
  const unusable: string[] = []
  for (const {name, restore: restoreSlice} of slices.filter(slice => slice.stored !== 'no' && slice.name in stored)) {
    try {
      state[name] = restoreSlice(stored[name])
    } catch {
      unusable.push(name)
    }
  }
  return {state, unusable}
}

/** Reads the state file. If it is missing or unreadable, reads the copy that earlier versions wrote to the key-value store. */
async function readStored(item: string) {
  let failure: unknown
  for (const read of [readFile, readOlderCopy]) {
    try {
      const stored = await read(item)
      if (stored) return stored
    } catch (error) {
      reportFailure('The stored state is unreadable', error)
      failure ??= error
    }
  }
  if (failure !== undefined) throw failure
}

async function readFile(item: string) {
  const text = (await retryWhenActive(() => readStateFile(item)).catch(() => undefined)) ?? (await readWithLock(item))
  return text === undefined ? undefined : parse(item, text)
}

/** Reads the file under an exclusive lock, because it may seem to be missing or incomplete while another window replaces it. */
function readWithLock(item: string) {
  return otherWindows.withExclusiveLock(item, () =>
    readStateFile(item).catch(async error => {
      await moveAside(item).catch(reason => reportFailure('Failed to back up the unusable state', reason))
      throw error
    }),
  )
}

async function readOlderCopy(item: string) {
  const text = await keyValueStore.getItem(item)
  return text === null ? undefined : parse(item, text)
}

async function parse(item: string, text: string) {
  try {
    return {...(await parseState(text)), text}
  } catch (error) {
    await keep(item, text)
    throw error
  }
}

const keep = (item: string, text: string) =>
  setAside(item, text).catch(error => reportFailure('Failed to back up the unusable state', error))
