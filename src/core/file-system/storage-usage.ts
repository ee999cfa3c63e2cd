import {keyValueStore} from '#/platform/key-value-store'

const SHOWN = 50

const sizeOf = async (key: string) => 2 * (key.length + ((await keyValueStore.getItem(key))?.length ?? 0))

/** What fills the key-value store, largest first. */
export const createAsyncStorageRecord = async () => {
  const keys: {key: string; size: number}[] = []
  for (const key of await keyValueStore.getAllKeys()) keys.push({key, size: await sizeOf(key)})
  return {
    totalSize: keys.reduce((total, {size}) => total + size, 0),
    keyCount: keys.length,
    mainKeys: keys.sort((one, other) => other.size - one.size).slice(0, SHOWN),
  }
}
