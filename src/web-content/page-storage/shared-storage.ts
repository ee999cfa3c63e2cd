import {otherWindows} from '#/platform/other-windows'

import {keyIndex, type KeyEntry, type KeyIndex} from './key-index'
import {valueFiles} from './value-files'

let last: Promise<unknown> = Promise.resolve()

/**
 * Runs requests one after another, so that a read always finds earlier writes. Requests in other browser windows wait too, because
 * all windows share the storage.
 */
export function runInOrder<Result>(work: () => Promise<Result>) {
  const done = last.then(() => otherWindows.withExclusiveLock('page-storage', work))
  last = done.catch(() => undefined)
  return done
}

/** Updates the index of keys first. If the files can't be changed afterwards, the old index is restored. */
async function change(next: KeyIndex, changeFiles: () => Promise<unknown>) {
  const before = await keyIndex.get()
  await keyIndex.replace(next)
  try {
    await changeFiles()
  } catch (error) {
    await keyIndex.replace(before)
    throw error
  }
}

/** Data that web pages store in the app. All pages share the same keys. */
export const WebViewSharedStorage = {
  listKeys: async (): Promise<Record<string, KeyEntry>> => Object.fromEntries(await keyIndex.get()),
  getAttributes: async (key: string) => (await keyIndex.get()).get(key)?.attributes,
  getValue: valueFiles.read,

  async setValue({key, value, attributes = {}}: {key: string; value: unknown; attributes?: unknown}) {
    await change(new Map(await keyIndex.get()).set(key, {attributes}), () => valueFiles.write(key, value))
  },

  async removeValues(keys: string[]) {
    const left = new Map([...(await keyIndex.get())].filter(([key]) => !keys.includes(key)))
    const stored = keys.filter(key => !key.includes('/'))
    await change(left, () => Promise.all(stored.map(valueFiles.remove)))
  },

  getStorageSizeInBytes: async () => (await valueFiles.getSize()) + JSON.stringify(await WebViewSharedStorage.listKeys()).length,

  async clear() {
    await keyIndex.clear()
    await valueFiles.removeAll()
  },
}
