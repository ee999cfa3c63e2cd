import type {PersistStorage} from 'zustand/middleware'

import {FileLog} from '#/core/file-log/file-log'
import {isRecord} from '#/core/store/merge-objects'
import {keyValueStore} from '#/platform/key-value-store'

/**
 * Storage for small Zustand stores. `parseRecord` returns undefined for an invalid record. An invalid or unreadable record counts
 * as missing, and stays in the storage until the next change overwrites it.
 */
export const createRecordStorage = <Stored>(
  parseRecord: (state: Record<string, unknown>) => Stored | undefined,
): PersistStorage<Stored> => ({
  getItem: async key => {
    try {
      const {state, version} = JSON.parse((await keyValueStore.getItem(key)) ?? 'null') ?? {}
      const record = isRecord(state) ? parseRecord(state) : undefined
      return record ? {state: record, version} : null
    } catch (error) {
      FileLog.warning(`Failed to read "${key}" from the key-value store`, undefined, error)
      return null
    }
  },
  setItem: (key, value) =>
    keyValueStore
      .setItem(key, JSON.stringify(value))
      .catch(error => FileLog.warning(`Failed to write "${key}" to the key-value store`, undefined, error)),
  removeItem: keyValueStore.removeItem,
})
