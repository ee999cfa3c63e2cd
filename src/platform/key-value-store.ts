import {AsyncStorage} from 'expo-sqlite/kv-store'

import {STORE_IS_FULL} from './key-value-store.types'
import {createReadableStore} from './readable-store'

// The system wraps the reason into texts of its own.
const plainReason = (error: unknown) => (String(error).includes(STORE_IS_FULL) ? new Error(STORE_IS_FULL) : error)

const writes = new Set<Promise<unknown>>()

async function write(work: Promise<unknown>) {
  writes.add(work)
  try {
    await work
  } catch (error) {
    throw plainReason(error)
  } finally {
    writes.delete(work)
  }
}

/**
 * The start reads one value after the other, and each would take five calls that wait for one another. A write keeps the
 * database to itself until the disk has it: the application must not stand still for that long.
 *
 * Such a read is the first call of all. Were the database just being opened by another one, this would open it a second time.
 */
async function readAtOnce(key: string) {
  while (writes.size > 0) await Promise.allSettled(writes)
  return AsyncStorage.getItemSync(key)
}

export const keyValueStore = createReadableStore({
  getItem: readAtOnce,
  getLongItem: key => AsyncStorage.getItemAsync(key),
  setItem: (key, value) => write(AsyncStorage.setItemAsync(key, value)),
  removeItem: key => write(AsyncStorage.removeItemAsync(key)),
  getAllKeys: () => AsyncStorage.getAllKeysAsync(),
  multiGet: async keys => {
    const values = new Map(await AsyncStorage.multiGet(keys))
    return keys.map(key => values.get(key) ?? null)
  },
  // The store's own way opens a second connection, which finds the database locked while the first one writes.
  multiRemove: async keys => {
    for (const key of keys) await write(AsyncStorage.removeItemAsync(key))
  },
})
