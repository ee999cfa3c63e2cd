import {AsyncStorage} from 'expo-sqlite/kv-store'

import {STORE_IS_FULL} from './key-value-store.types'
import {withMemoryFallback} from './memory-fallback'

/** Pending writes and their keys. */
const pendingWrites = new Map<Promise<unknown>, string>()

/** Waits for a running write. Meanwhile, it is listed in `pendingWrites`, so that `readItem` can take it into account. */
async function waitForWrite(key: string, operation: Promise<unknown>) {
  pendingWrites.set(operation, key)
  try {
    await operation
  } catch (error) {
    // The native module adds its own text to the message, which callers compare with `STORE_IS_FULL`.
    const isStorageFull = String(error).includes(STORE_IS_FULL)
    throw isStorageFull ? new Error(STORE_IS_FULL) : error
  } finally {
    pendingWrites.delete(operation)
  }
}

/**
 * Reads a value synchronously if possible, because an asynchronous read takes five native calls, and many values are read at
 * startup. While a write is in progress, the value is read asynchronously: the database is locked then, and a synchronous read
 * would block the app.
 *
 * The first read must be synchronous. Otherwise, a synchronous read could follow while the database is still being opened, and
 * would open it a second time. `withMemoryFallback` ensures this: it reads a value before the first write, so no write is in
 * progress then.
 */
async function readItem(key: string) {
  const writesOfKey = [...pendingWrites].filter(([, writtenKey]) => writtenKey === key).map(([operation]) => operation)
  await Promise.allSettled(writesOfKey)
  const isDatabaseLocked = pendingWrites.size > 0
  return isDatabaseLocked ? AsyncStorage.getItemAsync(key) : AsyncStorage.getItemSync(key)
}

export const keyValueStore = withMemoryFallback({
  getItem: readItem,
  getItemWithoutBlocking: key => AsyncStorage.getItemAsync(key),
  setItem: (key, value) => waitForWrite(key, AsyncStorage.setItemAsync(key, value)),
  removeItem: key => waitForWrite(key, AsyncStorage.removeItemAsync(key)),
  getAllKeys: () => AsyncStorage.getAllKeysAsync(),
  multiGet: async keys => {
    const values = new Map(await AsyncStorage.multiGet(keys))
    return keys.map(key => values.get(key) ?? null)
  },
  // The library's own `multiRemove` opens a second database connection, which fails while the first one writes.
  multiRemove: async keys => {
    for (const key of keys) await waitForWrite(key, AsyncStorage.removeItemAsync(key))
  },
})
