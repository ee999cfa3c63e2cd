import {useEffect} from 'react'
import {useSelector} from 'react-redux'
import {create} from 'zustand'

import {selectRegionCode, selectTokensForResource} from '#/backend/user/user-selectors'
import type {FolviaConfig} from '#/core/config/groups/kiosk'
import {isIos} from '#/core/device/device-info'
import {getFolviaRegionMapping} from '#/core/remote-config/getters'
import {t} from '#/i18n/translate'
import {useConnectivity} from '#/web-content/web-views/use-connectivity'

import {getFolviaConfig, isFolviaConfigured} from './leaflet-settings'
import {addUserToken} from './user-token'

/** The user's region, as named by the provider of the leaflets. */
const useFolviaRegion = create<{folviaRegion?: string}>(() => ({}))

async function updateFolviaRegion(regionCode: string) {
  const mapping = await getFolviaRegionMapping()
  useFolviaRegion.setState({folviaRegion: Object.hasOwn(mapping, regionCode) ? mapping[regionCode] : undefined})
}

/**
 * Returns the URL of the leaflets for the user's region. Empty if no leaflets are configured. Folvia provides the leaflets and
 * has its own names for the regions.
 */
export function useFolviaUrl(folviaConfig?: FolviaConfig) {
  const isConfigured = isFolviaConfigured(folviaConfig)
  const regionCode = useSelector(selectRegionCode)
  const folviaRegion = useFolviaRegion(state => state.folviaRegion)
  const [userToken] = useSelector(selectTokensForResource(folviaConfig?.authTokenResource ?? ''))
  useEffect(() => {
    if (isConfigured) void updateFolviaRegion(regionCode)
  }, [isConfigured, regionCode])
  if (!isConfigured) return ''
  const baseUrl = isIos() ? folviaConfig.iosUrl : folviaConfig.androidUrl
  return addUserToken(baseUrl + (folviaRegion ?? folviaConfig.defaultRegion ?? ''), userToken?.token)
}

export const getFolviaTitle = (folviaConfig = getFolviaConfig()) => t(folviaConfig?.title ?? 'folvia.title')

export function useFolviaWidget(folviaConfig = getFolviaConfig()) {
  const {hasInternet: isConnected} = useConnectivity()
  return {title: getFolviaTitle(folviaConfig), url: useFolviaUrl(folviaConfig), isConnected}
}
