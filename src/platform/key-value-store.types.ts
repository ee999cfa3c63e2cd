export type KeyValueStore = {
  /** On phones, this reads synchronously and blocks the JavaScript thread. For long texts, use `getItemWithoutBlocking`. */
  getItem: (key: string) => Promise<string | null>
  getItemWithoutBlocking: (key: string) => Promise<string | null>
  /** Throws an error with the message `STORE_IS_FULL` if the storage is full. */
  setItem: (key: string, value: string) => Promise<void>
  removeItem: (key: string) => Promise<void>
  getAllKeys: () => Promise<string[]>
  /** Returns the values in the order of the keys. */
  multiGet: (keys: string[]) => Promise<(string | null)[]>
  multiRemove: (keys: string[]) => Promise<void>
}

export const STORE_IS_FULL = 'database or disk is full'
