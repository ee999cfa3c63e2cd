import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

/** Removes all keys with the app's prefix from the key-value store. */
export async function removeAsyncStorage() {
  const keys = await keyValueStore.getAllKeys()
  await keyValueStore.multiRemove(keys.filter(key => key.startsWith(ASYNC_STORAGE_PREFIX)))
}
