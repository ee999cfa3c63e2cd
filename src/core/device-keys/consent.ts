import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

import {logFailedWrite} from './log-failed-write'

const KEY = `${ASYNC_STORAGE_PREFIX}_cmp`

/** Persists that the user has completed the consent flow. */
export const registerHasFinishedCmpFlow = () => logFailedWrite(keyValueStore.setItem(KEY, 'true'))

/** Resolves with "true" or undefined. */
export const getHasFinishedCmpFlow = async () => (await keyValueStore.getItem(KEY)) ?? undefined

export const clearHasFinishedCmpFlow = () => logFailedWrite(keyValueStore.removeItem(KEY))
