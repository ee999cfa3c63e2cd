import {keyValueStore} from '#/platform/key-value-store'

const parse = <Value>(text: string | null | undefined) => {
  try {
    return text ? (JSON.parse(text) as Value | null) : null
  } catch {
    return null
  }
}

/** Persists values with the namespace as key prefix. Values that can't be parsed count as missing. */
export function createCollectorStorage<Value>(namespace: string) {
  const prefix = `${namespace}:`
  const getKeys = async () => (await keyValueStore.getAllKeys()).filter(key => key.startsWith(prefix))
  return {
    setItem: (key: string, value: Value | null) => keyValueStore.setItem(prefix + key, JSON.stringify(value)),
    getItem: async (key: string) => parse<Value>(await keyValueStore.getItem(prefix + key)),
    removeItems: (keys: string[]) => keyValueStore.multiRemove(keys.map(key => prefix + key)),
    clear: async () => keyValueStore.multiRemove(await getKeys()),
    count: async () => (await getKeys()).length,
    getAll: async () => {
      const texts = await keyValueStore.multiGet(await getKeys())
      return texts.flatMap(text => parse<Value>(text) ?? [])
    },
  }
}
