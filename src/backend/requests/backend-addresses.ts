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

/** Client and brand of this build, as they appear in backend URLs. */
export const getBuildTenant = () => `${buildSettings.CLIENT}-${buildSettings.BRAND}`.toLowerCase()

/** Whether the URL belongs to the backend of another newspaper. This is only known if the backend's URLs contain client and brand. */
export const isOfOtherTenant = (url: string) =>
  buildSettings.API_ENDPOINT.toLowerCase().includes(getBuildTenant()) && !url.toLowerCase().includes(getBuildTenant())

/** Base URL of covers and other free content. */
export const getWebreaderUrl = () => withSlash(getSessionState()?.baseContentUrl || buildSettings.WEBREADER)

export function getOrbelBackendEnvironment() {
  const baseUrl = getBaseUrl().toLowerCase()
  if (baseUrl.includes('prod')) return EEnvironmentTypes.PRODUCTION
  return baseUrl.includes('uat') ? EEnvironmentTypes.UAT : EEnvironmentTypes.DEVELOPMENT
}
