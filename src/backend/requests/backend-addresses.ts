import {EEnvironmentTypes} from '#/backend/environment-types'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {Store} from '#/core/store/store'
import {buildSettings} from '#/platform/build-settings'

const currentSession = () => Store.getState<WithUserInfo>()?.userInfo?.session

/** Paths are appended directly. */
export const withSlash = (address: string) => (address.endsWith('/') ? address : `${address}/`)

/** The address as the session wrote it: a session that writes another one belongs to another environment. */
export const getNamedBaseUrl = () => currentSession()?.baseApiUrl || buildSettings.API_ENDPOINT

export const getBaseUrl = () => withSlash(getNamedBaseUrl())

/** Where covers and other free content lie. */
export const getWebreaderUrl = () => withSlash(currentSession()?.baseContentUrl || buildSettings.WEBREADER)

export function getOrbelBackendEnvironment() {
  const address = getBaseUrl().toLowerCase()
  if (address.includes('prod')) return EEnvironmentTypes.PRODUCTION
  return address.includes('uat') ? EEnvironmentTypes.UAT : EEnvironmentTypes.DEVELOPMENT
}
