import type {EProfileValues} from '#/backend/user/user-enums'
import type {ProfileValueEntry} from '#/backend/user/user-info-state'
import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

const keyOf = (type: EProfileValues) => `${ASYNC_STORAGE_PREFIX}_profile_value_${type}`

/** Returns undefined if nothing is stored, and an empty list if the stored value is invalid. */
export async function getStoredProfileValue(type: EProfileValues): Promise<ProfileValueEntry[] | undefined> {
  try {
    const stored = await keyValueStore.getItem(keyOf(type))
    return stored === null ? undefined : JSON.parse(stored)
  } catch {
    return []
  }
}

export const storeProfileValue = (type: EProfileValues, list: ProfileValueEntry[]) =>
  keyValueStore.setItem(keyOf(type), JSON.stringify(list))
