import {EEnvironmentTypes} from '#/backend/environment-types'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {Store} from '#/core/store/store'
import {buildSettings} from '#/platform/build-settings'

const currentSession = () => Store.getState<WithUserInfo>()?.userInfo?.session

/** Paths are appended directly: the address ends in "/". */
export const getBaseUrl = () => currentSession()?.baseApiUrl || buildSettings.API_ENDPOINT

/** Where covers and free content lie. */
export const getWebreaderUrl = () => currentSession()?.baseContentUrl || buildSettings.WEBREADER

export function getOrbelBackendEnvironment() {
  const address = getBaseUrl().toLowerCase()
  if (address.includes('prod')) return EEnvironmentTypes.PRODUCTION
  return address.includes('uat') ? EEnvironmentTypes.UAT : EEnvironmentTypes.DEVELOPMENT
}
