import {AsyncStorage} from 'expo-sqlite/kv-store'

import {STORE_IS_FULL} from './key-value-store.types'
import {withMemoryFallback} from './memory-fallback'

/** Pending writes and their keys. */
const pendingWrites = new Map<Promise<unknown>, string>()

/** Lists a write in `pendingWrites` until it has ended, so that `readItem` can wait for it. */
async function trackWrite(key: string, operation: Promise<unknown>) {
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
 */
async function readItem(key: string) {
  const writesOfKey = [...pendingWrites].filter(([, writtenKey]) => writtenKey === key).map(([operation]) => operation)
  await Promise.allSettled(writesOfKey)
  const isDatabaseLocked = pendingWrites.size > 0
  return isDatabaseLocked ? AsyncStorage.getItemAsync(key) : AsyncStorage.getItemSync(key)
}

/**
 * `withMemoryFallback` reads a value before it allows any other operation. No write is in progress then, so `readItem` opens the
 * database synchronously. Otherwise, a synchronous read could follow while the database is still being opened, and would open it a
 * second time.
 */
export const keyValueStore = withMemoryFallback({
  getItem: readItem,
  getItemWithoutBlocking: key => AsyncStorage.getItemAsync(key),
  // Reads wait until the tracked writes of the same key have ended.
  setItem: (key, value) => trackWrite(key, AsyncStorage.setItemAsync(key, value)),
  removeItem: key => trackWrite(key, AsyncStorage.removeItemAsync(key)),
  getAllKeys: () => AsyncStorage.getAllKeysAsync(),
  multiGet: async keys => {
    const values = new Map(await AsyncStorage.multiGet(keys))
    return keys.map(key => values.get(key) ?? null)
  },
  // The library's own `multiRemove` opens a second database connection, which fails while the first one writes.
  multiRemove: async keys => {
    for (const key of keys) await trackWrite(key, AsyncStorage.removeItemAsync(key))
  },
})
