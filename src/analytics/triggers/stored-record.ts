import {keyValueStore} from '#/platform/key-value-store'

/**
 * Creates an object that is persisted under `key`. It is read from storage only once, and saved after every change. If the stored
 * text can't be parsed, the initial value is used.
 */
export function createStoredRecord<Value extends object>(key: string, initial: Value) {
  let currentValue: Promise<Value> | undefined

  async function load(): Promise<Value> {
    try {
      return {...initial, ...JSON.parse((await keyValueStore.getItem(key)) ?? '{}')}
    } catch {
      return initial
    }
  }

  const read = () => (currentValue ??= load())
  return {
    read,
    async update(change: (value: Value) => Value) {
      currentValue = read().then(change)
      await keyValueStore.setItem(key, JSON.stringify(await currentValue))
    },
  }
}
