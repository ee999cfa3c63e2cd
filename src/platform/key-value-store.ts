import {AsyncStorage} from 'expo-sqlite/kv-store'

import {STORE_IS_FULL} from './key-value-store.types'
import {createReadableStore} from './readable-store'

// The system wraps the reason into texts of its own.
const plainReason = (error: unknown) => (String(error).includes(STORE_IS_FULL) ? new Error(STORE_IS_FULL) : error)

export const keyValueStore = createReadableStore({
  getItem: key => AsyncStorage.getItemAsync(key),
  setItem: async (key, value) => {
    try {
      await AsyncStorage.setItemAsync(key, value)
    } catch (error) {
      throw plainReason(error)
    }
  },
  removeItem: async key => void (await AsyncStorage.removeItemAsync(key)),
  getAllKeys: () => AsyncStorage.getAllKeysAsync(),
  multiGet: async keys => {
    const values = new Map(await AsyncStorage.multiGet(keys))
    return keys.map(key => values.get(key) ?? null)
  },
  multiRemove: keys => AsyncStorage.multiRemove(keys),
})
