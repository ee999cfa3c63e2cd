import {otherWindows} from '#/platform/other-windows'

import {keyIndex, type KeyEntry, type KeyIndex} from './key-index'
import {isValidKey, valueFiles} from './value-files'

let lastRequest: Promise<unknown> = Promise.resolve()

/**
 * Runs requests one after another, so that a read always finds earlier writes. Requests in other browser windows wait too, because
 * all windows share the storage.
 */
export function runInOrder<Result>(runRequest: () => Promise<Result>) {
  const result = lastRequest.then(() => otherWindows.withExclusiveLock('page-storage', runRequest))
  lastRequest = result.catch(() => undefined)
  return result
}

/** Updates the index of keys first. If the files can't be changed afterwards, the old index is restored. */
async function updateIndexAndFiles(newIndex: KeyIndex, changeFiles: () => Promise<unknown>) {
  const previousIndex = await keyIndex.get()
  await keyIndex.replace(newIndex)
  try {
    await changeFiles()
  } catch (error) {
    await keyIndex.replace(previousIndex)
    throw error
  }
}

/** Data that web pages store in the app. All pages share the same keys. */
export const WebViewSharedStorage = {
  listKeys: async (): Promise<Record<string, KeyEntry>> => Object.fromEntries(await keyIndex.get()),
  getAttributes: async (key: string) => (await keyIndex.get()).get(key)?.attributes,
  getValue: valueFiles.read,

  async setValue({key, value, attributes = {}}: {key: string; value: unknown; attributes?: unknown}) {
    const newIndex = new Map(await keyIndex.get()).set(key, {attributes})
    await updateIndexAndFiles(newIndex, () => valueFiles.write(key, value))
  },

  async removeValues(keys: string[]) {
    const remainingIndex = new Map([...(await keyIndex.get())].filter(([key]) => !keys.includes(key)))
    const validKeys = keys.filter(isValidKey)
    await updateIndexAndFiles(remainingIndex, () => Promise.all(validKeys.map(valueFiles.remove)))
  },

  getStorageSizeInBytes: async () => (await valueFiles.getSize()) + JSON.stringify(await WebViewSharedStorage.listKeys()).length,

  async clear() {
    await keyIndex.clear()
    await valueFiles.removeAll()
  },
}
