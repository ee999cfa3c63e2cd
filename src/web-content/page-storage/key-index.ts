import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

const INDEX_KEY = `${ASYNC_STORAGE_PREFIX}_shared_storage_keys`

export interface KeyEntry {
  /** Additional data that pages can read without loading the value. */
  attributes: unknown
}

export type KeyIndex = ReadonlyMap<string, KeyEntry>

function parse(text: string): KeyIndex {
  try {
    return new Map(Object.entries(JSON.parse(text)))
  } catch {
    return new Map()
  }
}

/** The stored keys and their attributes. They aren't kept in memory, because other browser windows may change them. */
export const keyIndex = {
  /** Throws an error if the store can't be read. With an empty index instead, the next write would remove all other keys. */
  get: async () => parse((await keyValueStore.getItemWithoutBlocking(INDEX_KEY)) ?? '{}'),
  replace: (newIndex: KeyIndex) => keyValueStore.setItem(INDEX_KEY, JSON.stringify(Object.fromEntries(newIndex))),
  clear: () => keyValueStore.removeItem(INDEX_KEY),
}
