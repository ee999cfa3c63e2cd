import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {device} from '#/platform/device'
import {keyValueStore} from '#/platform/key-value-store'

const KEY = `${ASYNC_STORAGE_PREFIX}_previous_app_version`

/** Version of the app at the previous launch. */
export const getPreviousAppVersion = async () => (await keyValueStore.getItem(KEY)) || undefined

export const updateStoredPreviousAppVersion = () =>
  device.appVersion ? keyValueStore.setItem(KEY, device.appVersion) : keyValueStore.removeItem(KEY)

export const isFreshInstall = async () => !(await getPreviousAppVersion())

/** Also true for a new installation. */
export const didAppUpdate = async () => (await getPreviousAppVersion()) !== device.appVersion
