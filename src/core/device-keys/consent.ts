import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

import {unattended} from './unattended'

const KEY = `${ASYNC_STORAGE_PREFIX}_cmp`

/** Stores that the user has completed the consent flow once. */
export const registerHasFinishedCmpFlow = () => unattended(keyValueStore.setItem(KEY, 'true'))

/** Resolves with "true" or undefined. */
export const getHasFinishedCmpFlow = async () => (await keyValueStore.getItem(KEY)) ?? undefined

export const clearHasFinishedCmpFlow = () => unattended(keyValueStore.removeItem(KEY))
