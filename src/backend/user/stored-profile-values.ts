import type {EProfileValues} from '#/backend/user/user-enums'
import type {ProfileValueEntry} from '#/backend/user/user-info-state'
import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

const getStorageKey = (type: EProfileValues) => `${ASYNC_STORAGE_PREFIX}_profile_value_${type}`

/** Returns undefined if nothing is stored, and an empty list if the stored value is invalid. */
export async function getStoredProfileValue(type: EProfileValues): Promise<ProfileValueEntry[] | undefined> {
  try {
    const storedList = await keyValueStore.getItem(getStorageKey(type))
    return storedList === null ? undefined : JSON.parse(storedList)
  } catch {
    return []
  }
}

export const storeProfileValue = (type: EProfileValues, list: ProfileValueEntry[]) =>
  keyValueStore.setItem(getStorageKey(type), JSON.stringify(list))
