import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

/** Forgets every value of the application's own; keys of others stay. */
export async function removeAsyncStorage() {
  const keys = await keyValueStore.getAllKeys()
  await keyValueStore.multiRemove(keys.filter(key => key.startsWith(ASYNC_STORAGE_PREFIX)))
}
