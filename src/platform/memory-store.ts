import type {KeyValueStore} from './key-value-store.types'

export const createMemoryStore = (): KeyValueStore => {
  const items = new Map<string, string>()
  const getItem = async (key: string) => items.get(key) ?? null
  return {
    getItem,
    getItemWithoutBlocking: getItem,
    setItem: async (key, value) => void items.set(key, value),
    removeItem: async key => void items.delete(key),
    getAllKeys: async () => [...items.keys()],
    multiGet: async keys => keys.map(key => items.get(key) ?? null),
    multiRemove: async keys => keys.forEach(key => items.delete(key)),
  }
}
