import {keyValueStore} from '#/platform/key-value-store'

/** A record that is read once, when the application starts, and written after every change. */
export function createStoredRecord<Value extends object>(key: string, initial: Value) {
  let value = initial
  let isHydrated = false

  async function hydrate() {
    const text = await keyValueStore.getItem(key).catch(() => null)
    try {
      value = {...initial, ...(JSON.parse(text ?? '{}') as Value)}
    } catch {
      value = initial
    }
    isHydrated = true
  }

  const hydration = hydrate()
  return {
    hydration,
    read() {
      if (!isHydrated) throw new Error('Not hydrated')
      return value
    },
    async write(next: Value) {
      value = next
      await keyValueStore.setItem(key, JSON.stringify(next))
    },
  }
}
