import {STORE_IS_FULL} from './key-value-store.types'
import {withMemoryFallback} from './memory-fallback'

const TABLE = 'items'

const answer = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })

const open = () => {
  const request = indexedDB.open('key-value-store', 1)
  request.onupgradeneeded = () => request.result.createObjectStore(TABLE)
  return answer(request)
}

let database: Promise<IDBDatabase> | undefined

const openOnce = () => {
  database ??= open().then(
    opened => {
      const forget = () => (database = undefined)
      opened.onclose = forget
      opened.onversionchange = () => (opened.close(), forget())
      return opened
    },
    error => {
      database = undefined
      throw error
    },
  )
  return database
}

const read = async <T>(work: (table: IDBObjectStore) => T) =>
  work((await openOnce()).transaction(TABLE, 'readonly').objectStore(TABLE))

const write = async (work: (table: IDBObjectStore) => void) => {
  const transaction = (await openOnce()).transaction(TABLE, 'readwrite')
  const done = new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve()
    transaction.onabort = () =>
      reject(transaction.error?.name === 'QuotaExceededError' ? new Error(STORE_IS_FULL) : transaction.error)
  })
  work(transaction.objectStore(TABLE))
  return done
}

const getItem = async (key: string) => (await read(table => answer<string | undefined>(table.get(key)))) ?? null

export const keyValueStore = withMemoryFallback({
  getItem,
  getLongItem: getItem,
  setItem: (key, value) => write(table => table.put(value, key)),
  removeItem: key => write(table => table.delete(key)),
  getAllKeys: async () => (await read(table => answer(table.getAllKeys()))).map(String),
  multiGet: async keys => {
    const values = await read(table => Promise.all(keys.map(key => answer<string | undefined>(table.get(key)))))
    return values.map(value => value ?? null)
  },
  multiRemove: keys => write(table => keys.forEach(key => table.delete(key))),
})
