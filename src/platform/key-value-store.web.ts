import {STORE_IS_FULL} from './key-value-store.types'
import {withMemoryFallback} from './memory-fallback'

const STORE_NAME = 'items'

const waitForRequest = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })

const openDatabase = () => {
  const request = indexedDB.open('key-value-store', 1)
  request.onupgradeneeded = () => request.result.createObjectStore(STORE_NAME)
  return waitForRequest(request)
}

let database: Promise<IDBDatabase> | undefined

const getDatabase = () => {
  database ??= openDatabase().then(
    openedDatabase => {
      const resetDatabase = () => (database = undefined)
      openedDatabase.onclose = resetDatabase
      // Another window wants to delete or upgrade the database, which is possible only after this window has closed it.
      openedDatabase.onversionchange = () => {
        openedDatabase.close()
        resetDatabase()
      }
      return openedDatabase
    },
    error => {
      database = undefined
      throw error
    },
  )
  return database
}

const readStore = async <T>(operation: (store: IDBObjectStore) => T) => {
  const transaction = (await getDatabase()).transaction(STORE_NAME, 'readonly')
  return operation(transaction.objectStore(STORE_NAME))
}

const writeStore = async (operation: (store: IDBObjectStore) => void) => {
  const transaction = (await getDatabase()).transaction(STORE_NAME, 'readwrite')
  const completion = new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve()
    transaction.onabort = () => {
      const isFull = transaction.error?.name === 'QuotaExceededError'
      reject(isFull ? new Error(STORE_IS_FULL) : transaction.error)
    }
  })
  operation(transaction.objectStore(STORE_NAME))
  return completion
}

const getItem = async (key: string) => (await readStore(store => waitForRequest<string | undefined>(store.get(key)))) ?? null

export const keyValueStore = withMemoryFallback({
  getItem,
  // On phones, `getItem` blocks the JavaScript thread. In browsers, it never does.
  getItemWithoutBlocking: getItem,
  setItem: (key, value) => writeStore(store => store.put(value, key)),
  removeItem: key => writeStore(store => store.delete(key)),
  getAllKeys: async () => (await readStore(store => waitForRequest(store.getAllKeys()))).map(String),
  multiGet: async keys => {
    const values = await readStore(store => Promise.all(keys.map(key => waitForRequest<string | undefined>(store.get(key)))))
    return values.map(value => value ?? null)
  },
  multiRemove: keys => writeStore(store => keys.forEach(key => store.delete(key))),
})
