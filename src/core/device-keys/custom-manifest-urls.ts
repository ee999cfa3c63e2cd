import {ASYNC_STORAGE_PREFIX, ON_DEVICE_WEBAPP_PREFIX} from '#/core/constants'
import {keyValueStore} from '#/platform/key-value-store'

import {logFailedWrite} from './log-failed-write'

const getStorageKey = (moduleKey: string) => `${ASYNC_STORAGE_PREFIX}_${ON_DEVICE_WEBAPP_PREFIX}_custom_manifest_url_${moduleKey}`

/** A manifest URL that a developer entered. It replaces the one from the remote configuration. */
export const getCustomManifestUrl = async (moduleKey: string) =>
  (await keyValueStore.getItem(getStorageKey(moduleKey)).catch(() => null)) ?? ''

export const storeCustomManifestUrl = (url: string, moduleKey: string) =>
  logFailedWrite(keyValueStore.setItem(getStorageKey(moduleKey), url))

export const resetCustomManifestUrl = (moduleKey: string) => logFailedWrite(keyValueStore.removeItem(getStorageKey(moduleKey)))
