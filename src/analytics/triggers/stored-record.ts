import {keyValueStore} from '#/platform/key-value-store'

/** A record on the device that is read once, and written after every change. One that can't be read begins anew. */
export function createStoredRecord<Value extends object>(key: string, initial: Value) {
  let value: Promise<Value> | undefined

  async function load(): Promise<Value> {
    try {
      return {...initial, ...JSON.parse((await keyValueStore.getItem(key)) ?? '{}')}
    } catch {
      return initial
    }
  }

  const read = () => (value ??= load())
  return {
    read,
    async update(change: (value: Value) => Value) {
      value = read().then(change)
      await keyValueStore.setItem(key, JSON.stringify(await value))
    },
  }
}
