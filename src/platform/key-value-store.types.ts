export type KeyValueStore = {
  /** Phones read it at once, while everything else waits: for a text that may be long there is `getLongItem`. */
  getItem: (key: string) => Promise<string | null>
  getLongItem: (key: string) => Promise<string | null>
  /** Fails with `STORE_IS_FULL` as message when the device has no room left. */
  setItem: (key: string, value: string) => Promise<void>
  removeItem: (key: string) => Promise<void>
  getAllKeys: () => Promise<string[]>
  /** The values in the order of the keys. */
  multiGet: (keys: string[]) => Promise<(string | null)[]>
  multiRemove: (keys: string[]) => Promise<void>
}

export const STORE_IS_FULL = 'database or disk is full'
