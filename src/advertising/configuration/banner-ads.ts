import {adsDebuggingStore} from '#/advertising/debugging/ads-debugging-store'
import {isIos, isTablet} from '#/core/device/device-facts'

import {type BannerAdConfig, type BannerAdEntry, type CustomTargeting, EAdvertisementsProvider} from './advertisements.types'
import {findAdsConfigForProvider, useAdvertisementsStore} from './advertisements-store'

/** With the keywords of whoever tests the advertisements. */
export function hydrateCustomTargetingWithDebuggingKeywords(targeting?: CustomTargeting): CustomTargeting | undefined {
  const {config} = useAdvertisementsStore.getState()
  const debugKey = findAdsConfigForProvider(config, EAdvertisementsProvider.GAM)?.adsConfig?.debugKey
  if (!debugKey) return targeting
  return {...targeting, [debugKey]: [targeting?.[debugKey] ?? [], adsDebuggingStore.getState().devCustomTargeting].flat()}
}

/** Without a unit for this kind of device, the place stays empty. */
export const getBannerAdsConfigForDeviceType = (entries: BannerAdEntry[]): BannerAdConfig[] =>
  entries.flatMap(({android, ios, ...placement}) => {
    const block = ((isIos() && ios) || android)?.[isTablet() ? 'tablet' : 'phone']
    if (!block) return []
    const {adUnitId, adSize, customTargeting} = block
    return [{...placement, adUnitId, adSize, customTargeting: hydrateCustomTargetingWithDebuggingKeywords(customTargeting)}]
  })
