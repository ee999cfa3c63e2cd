import {reportFailure} from '#/core/failures/report-failure'
import {FileLog} from '#/core/file-log/file-log'
import {keyValueStore} from '#/platform/key-value-store'
import {otherWindows} from '#/platform/other-windows'
import {retryWhenActive} from '#/platform/retry-when-active'

import {migrate, type Migrations, STATE_VERSION, getStateVersion} from './migrations'
import {isStored, type Slice} from './slice'
import {renameUnreadableFile, readStateFile, saveUnreadableState} from './state-file'
import type {StoredState} from './state-loaded'
import {parseState} from './state-serializer'

/**
 * Loads the stored slices and migrates them to the current version. Returns undefined if nothing was stored.
 * Unusable data is copied to a separate file. If a slice is unusable, the result doesn't contain it. If the whole state is
 * unusable, this function throws.
 */
export async function loadState(key: string, migrations: Migrations, slices: Slice[]): Promise<StoredState | undefined> {
  const stored = await readStoredState(key)
  if (!stored) return undefined
  if (getStateVersion(stored.state) > STATE_VERSION) FileLog.warning('The stored state was written by a newer version of the app')
  try {
    const {state, unusableSlices} = restoreSlices(await migrate(stored.state, migrations), slices)
    const lostSlices = [...stored.unreadableSlices, ...unusableSlices]
    if (lostSlices.length > 0) {
      reportFailure('Parts of the stored state could not be read', new Error(lostSlices.join(', ')))
      await backUpState(key, stored.text)
    }
    return state
  } catch (error) {
    await backUpState(key, stored.text)
    throw error
  }
}

function restoreSlices(stored: StoredState, slices: Slice[]) {
  const state: StoredState = {}
  const unusableSlices: string[] = []
  const storedSlices = slices.filter(slice => isStored(slice) && slice.name in stored)
  for (const slice of storedSlices) {
    try {
      state[slice.name] = slice.restore(stored[slice.name])
    } catch {
      unusableSlices.push(slice.name)
    }
  }
  return {state, unusableSlices}
}

/** Reads the state file. If it is missing or unreadable, reads the copy that earlier versions wrote to the key-value store. */
async function readStoredState(key: string) {
  let firstError: unknown
  for (const readCopy of [readFile, readOlderCopy]) {
    try {
      const stored = await readCopy(key)
      if (stored) return stored
    } catch (error) {
      reportFailure('The stored state is unreadable', error)
      firstError ??= error
    }
  }
  if (firstError !== undefined) throw firstError
}

/** Locks the file only if it seems to be missing or unreadable without a lock. */
async function readFile(key: string) {
  const textReadWithoutLock = await retryWhenActive(() => readStateFile(key)).catch(() => undefined)
  const text = textReadWithoutLock ?? (await readWithLock(key))
  return text === undefined ? undefined : parseOrBackUp(key, text)
}

/** Reads the file under an exclusive lock, because it may seem to be missing or incomplete while another window replaces it. */
function readWithLock(key: string) {
  return otherWindows.withExclusiveLock(key, () =>
    readStateFile(key).catch(async error => {
      await renameUnreadableFile(key).catch(renameError => reportFailure('Failed to back up the unusable state', renameError))
      throw error
    }),
  )
}

async function readOlderCopy(key: string) {
  const text = await keyValueStore.getItem(key)
  return text === null ? undefined : parseOrBackUp(key, text)
}

async function parseOrBackUp(key: string, text: string) {
  try {
    return {...(await parseState(text)), text}
  } catch (error) {
    await backUpState(key, text)
    throw error
  }
}

const backUpState = (key: string, text: string) =>
  saveUnreadableState(key, text).catch(error => reportFailure('Failed to back up the unusable state', error))
