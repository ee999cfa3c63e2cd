import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

const INDEX = `${ASYNC_STORAGE_PREFIX}_shared_storage_keys`

export interface KeyFacts {
  /** What the page wants to know about the value without reading it. */
  attributes: unknown
}

export type KeyIndex = ReadonlyMap<string, KeyFacts>

let known: Promise<KeyIndex> | undefined

async function read(): Promise<KeyIndex> {
  try {
    return new Map(Object.entries(JSON.parse((await keyValueStore.getItem(INDEX)) ?? '{}')))
  } catch {
    return new Map()
  }
}

/** Which keys are stored. */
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
