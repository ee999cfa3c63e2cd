import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

import {unattended} from './unattended'

const KEY = `${ASYNC_STORAGE_PREFIX}_cmp`

/** Remembers that the consent flow has run to its end once. */
export const registerHasFinishedCmpFlow = () => unattended(keyValueStore.setItem(KEY, 'true'))

/** "true", or nothing. */
export const getHasFinishedCmpFlow = async () => (await keyValueStore.getItem(KEY)) ?? undefined

export const clearHasFinishedCmpFlow = () => unattended(keyValueStore.removeItem(KEY))
