import type {KeyValueStore} from './key-value-store.types'
import {createMemoryStore} from './memory-store'
import {retryWhenActive} from './retry-when-active'

const READ_TIMEOUT = 10_000

const tryToRead = async (store: KeyValueStore) => {
  const read = () => store.getItem('')
  let timer: ReturnType<typeof setTimeout> | undefined
  const noAnswer = new Promise<never>((_, reject) => {
    timer = setTimeout(reject, READ_TIMEOUT, new Error('No answer'))
  })
  await Promise.race([read().catch(read), noAnswer]).finally(() => clearTimeout(timer))
}

/**
 * Wraps a store that may be unreadable. If the first read fails, and its retry too, the app uses an empty store in memory until
 * the next start. The stored values remain unchanged.
 */
export const withMemoryFallback = (stored: KeyValueStore): KeyValueStore => {
  let choice: Promise<KeyValueStore> | undefined
  const choose = () =>
    (choice ??= retryWhenActive(() => tryToRead(stored)).then(
      () => stored,
      error => {
        console.warn('Failed to read the key-value store. Using an empty store until the next start:', error)
        return createMemoryStore()
      },
    ))
  return {
    getItem: async key => (await choose()).getItem(key),
    getLongItem: async key => (await choose()).getLongItem(key),
    setItem: async (key, value) => (await choose()).setItem(key, value),
    removeItem: async key => (await choose()).removeItem(key),
    getAllKeys: async () => (await choose()).getAllKeys(),
    multiGet: async keys => (await choose()).multiGet(keys),
    multiRemove: async keys => (await choose()).multiRemove(keys),
  }
}
