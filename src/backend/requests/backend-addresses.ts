import {EEnvironmentTypes} from '#/backend/environment-types'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {Store} from '#/core/store/store'
import {buildSettings} from '#/platform/build-settings'

const getSessionState = () => Store.getState<WithUserInfo>()?.userInfo?.session

/** Adds a trailing slash, so that paths can be appended. */
export const withSlash = (url: string) => (url.endsWith('/') ? url : `${url}/`)

/** The backend URL exactly as the session contains it. A session with a different URL belongs to another environment. */
export const getSessionBaseUrl = () => getSessionState()?.baseApiUrl || buildSettings.API_ENDPOINT

export const getBaseUrl = () => withSlash(getSessionBaseUrl())

/** Base URL of covers and other free content. */
export const getWebreaderUrl = () => withSlash(getSessionState()?.baseContentUrl || buildSettings.WEBREADER)

export function getOrbelBackendEnvironment() {
  const baseUrl = getBaseUrl().toLowerCase()
  if (baseUrl.includes('prod')) return EEnvironmentTypes.PRODUCTION
  return baseUrl.includes('uat') ? EEnvironmentTypes.UAT : EEnvironmentTypes.DEVELOPMENT
}
