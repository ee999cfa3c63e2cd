import {adsDebuggingStore} from '#/advertising/debugging/ads-debugging-store'
import {isIos, isTablet} from '#/core/device/device-info'

import {type BannerAdConfig, type BannerAdEntry, type CustomTargeting, EAdvertisementsProvider} from './advertisements.types'
import {findAdsConfigForProvider, useAdvertisementsStore} from './advertisements-store'

/** Extends the targeting of a banner with the keywords that a tester has entered in the debugging dialog. */
export function hydrateCustomTargetingWithDebuggingKeywords(targeting?: CustomTargeting): CustomTargeting | undefined {
  const {config} = useAdvertisementsStore.getState()
  const debugKey = findAdsConfigForProvider(config, EAdvertisementsProvider.GAM)?.adsConfig?.debugKey
  if (!debugKey) return targeting
  return {...targeting, [debugKey]: [targeting?.[debugKey] ?? [], adsDebuggingStore.getState().devCustomTargeting].flat()}
}

/** Returns the banners for this type of device (phone or tablet). Banners that have no ad unit for it are omitted. */
export const getBannerAdsConfigForDeviceType = (entries: BannerAdEntry[]): BannerAdConfig[] =>
  entries.flatMap(({android, ios, ...placement}) => {
    const adUnitsByDevice = isIos() && ios ? ios : android
    const adUnit = adUnitsByDevice?.[isTablet() ? 'tablet' : 'phone']
    if (!adUnit) return []
    const {adUnitId, adSize, customTargeting} = adUnit
    return [{...placement, adUnitId, adSize, customTargeting: hydrateCustomTargetingWithDebuggingKeywords(customTargeting)}]
  })
