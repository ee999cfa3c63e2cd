import {AsyncStorage} from 'expo-sqlite/kv-store'

import type {KeyValueStore} from './key-value-store.types'

export const keyValueStore: KeyValueStore = {
  getItem: key => AsyncStorage.getItemAsync(key),
  setItem: (key, value) => AsyncStorage.setItemAsync(key, value),
  removeItem: async key => void (await AsyncStorage.removeItemAsync(key)),
  getAllKeys: () => AsyncStorage.getAllKeysAsync(),
  multiGet: async keys => {
    const values = new Map(await AsyncStorage.multiGet(keys))
    return keys.map(key => values.get(key) ?? null)
  },
  multiRemove: keys => AsyncStorage.multiRemove(keys),
}
