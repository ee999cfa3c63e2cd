import {AsyncStorage} from 'expo-sqlite/kv-store'

import {STORE_IS_FULL} from './key-value-store.types'
import {createReadableStore} from './readable-store'

// The system wraps the reason into texts of its own.
const plainReason = (error: unknown) => (String(error).includes(STORE_IS_FULL) ? new Error(STORE_IS_FULL) : error)

/** Under way, with the key that each is for. */
const writes = new Map<Promise<unknown>, string>()

async function write(key: string, work: Promise<unknown>) {
  writes.set(work, key)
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
 * database to itself until the disk has it: the application must not stand still for that long, and asks without blocking then.
 *
 * Such a read is the first call of all. Were the database just being opened by another one, this would open it a second time.
 */
async function readAtOnce(key: string) {
  await Promise.allSettled([...writes].flatMap(([work, written]) => (written === key ? [work] : [])))
  return writes.size > 0 ? AsyncStorage.getItemAsync(key) : AsyncStorage.getItemSync(key)
}

export const keyValueStore = createReadableStore({
  getItem: readAtOnce,
  getLongItem: key => AsyncStorage.getItemAsync(key),
  setItem: (key, value) => write(key, AsyncStorage.setItemAsync(key, value)),
  removeItem: key => write(key, AsyncStorage.removeItemAsync(key)),
  getAllKeys: () => AsyncStorage.getAllKeysAsync(),
  multiGet: async keys => {
    const values = new Map(await AsyncStorage.multiGet(keys))
    return keys.map(key => values.get(key) ?? null)
  },
  // The store's own way opens a second connection, which finds the database locked while the first one writes.
  multiRemove: async keys => {
    for (const key of keys) await write(key, AsyncStorage.removeItemAsync(key))
  },
})
