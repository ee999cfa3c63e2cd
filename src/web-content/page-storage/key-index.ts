import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

const INDEX = `${ASYNC_STORAGE_PREFIX}_shared_storage_keys`

export interface KeyEntry {
  /** Additional data that pages can read without loading the value. */
  attributes: unknown
}

export type KeyIndex = ReadonlyMap<string, KeyEntry>

let known: Promise<KeyIndex> | undefined

async function read(): Promise<KeyIndex> {
  try {
    return new Map(Object.entries(JSON.parse((await keyValueStore.getItem(INDEX)) ?? '{}')))
  } catch {
    return new Map()
  }
}

/** The stored keys and their attributes. */
export const keyIndex = {
  get: () => (known ??= read()),

  async replace(next: KeyIndex) {
    await keyValueStore.setItem(INDEX, JSON.stringify(Object.fromEntries(next)))
    known = Promise.resolve(next)
  },

  async clear() {
    known = Promise.resolve(new Map())
    await keyValueStore.removeItem(INDEX)
  },
}
