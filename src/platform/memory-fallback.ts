import type {KeyValueStore} from './key-value-store.types'
import {createMemoryStore} from './memory-store'
import {retryWhenActive} from './retry-when-active'

const READ_TIMEOUT = 10_000

/** Throws if the store can't be read, even at the second attempt. Any key will do for this test. */
const testRead = async (store: KeyValueStore) => {
  const read = () => store.getItem('')
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(reject, READ_TIMEOUT, new Error('No answer'))
  })
  const readWithRetry = read().catch(read)
  await Promise.race([readWithRetry, timeout]).finally(() => clearTimeout(timer))
}

/**
 * Wraps a store that may be unreadable. If the first read fails, and its retry too, the app uses an empty store in memory until
 * the next start. The stored values remain unchanged.
 */
export const withMemoryFallback = (persistentStore: KeyValueStore): KeyValueStore => {
  let chosenStore: Promise<KeyValueStore> | undefined
  const chooseStore = () =>
    (chosenStore ??= retryWhenActive(() => testRead(persistentStore)).then(
      () => persistentStore,
      error => {
        console.warn('Failed to read the key-value store. Using an empty store until the next start:', error)
        return createMemoryStore()
      },
    ))
  return {
    getItem: async key => (await chooseStore()).getItem(key),
    getItemWithoutBlocking: async key => (await chooseStore()).getItemWithoutBlocking(key),
    setItem: async (key, value) => (await chooseStore()).setItem(key, value),
    removeItem: async key => (await chooseStore()).removeItem(key),
    getAllKeys: async () => (await chooseStore()).getAllKeys(),
    multiGet: async keys => (await chooseStore()).multiGet(keys),
    multiRemove: async keys => (await chooseStore()).multiRemove(keys),
  }
}
