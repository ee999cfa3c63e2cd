import {FileLog} from '#/core/file-log/file-log'
import {reportFailure} from '#/core/report-failure'
import {keyValueStore} from '#/platform/key-value-store'

import {migrate, type Migrations, STATE_VERSION, versionOf} from './migrations'
import {moveAside, readStateFile, setAside} from './state-file'
import type {StoredState} from './state-loaded'
import {readStateText} from './state-text'

/**
 * The stored state, brought forward to the present version; nothing when none was ever stored. What can't be used is
 * set aside before this fails.
 */
export async function loadState(item: string, migrations: Migrations): Promise<StoredState | undefined> {
  const stored = await readStored(item)
  if (!stored) return undefined
  if (versionOf(stored.state) > STATE_VERSION) FileLog.warning('The stored state comes from a newer version')
  try {
    return await migrate(stored.state, migrations)
  } catch (error) {
    await keep(item, stored.text)
    throw error
  }
}

/** The file, else the copy that earlier versions of the application kept in the key-value store. */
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
  const text = await readStateFile(item).catch(async error => {
    await moveAside(item).catch(reason => reportFailure('Unable to set the stored state aside', reason))
    throw error
  })
  return text === undefined ? undefined : parse(item, text)
}

async function readOlderCopy(item: string) {
  const text = await keyValueStore.getItem(item)
  return text === null ? undefined : parse(item, text)
}

async function parse(item: string, text: string) {
  try {
    const {state, closed} = await readStateText(text)
    if (closed.length > 0) {
      reportFailure('Parts of the stored state could not be opened', new Error(closed.join(', ')))
      await keep(item, text)
    }
    return {state, text}
  } catch (error) {
    await keep(item, text)
    throw error
  }
}

const keep = (item: string, text: string) =>
  setAside(item, text).catch(error => reportFailure('Unable to set the stored state aside', error))
