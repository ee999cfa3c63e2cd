import {useSelector} from 'react-redux'
import {useStore} from 'zustand'

import {adConsentStore} from '#/advertising/consent/ad-consent'
import {selectEnableAdvertisement} from '#/core/settings/developer-settings-selectors'

import {NO_ADVERTISEMENTS, useAdvertisementsStore} from './advertisements-store'
import {type AdvertisementsConfig, EAdvertisementsProvider} from './advertisements.types'

/** Removes providers that are disabled or that the user hasn't given consent for. */
export function filterAdvertisements(
  config: AdvertisementsConfig,
  isEnabled: boolean,
  permittedProviders: EAdvertisementsProvider[],
): AdvertisementsConfig {
  const hasNoAdvertisements = config.every(({adsProvider}) => adsProvider === EAdvertisementsProvider.NONE)
  if (hasNoAdvertisements) return config
  return isEnabled ? config.filter(({adsProvider}) => permittedProviders.includes(adsProvider)) : NO_ADVERTISEMENTS
}

export function useAdvertisementsConfiguration() {
  const config = useAdvertisementsStore(state => state.config)
  const isEnabled = useSelector(selectEnableAdvertisement)
  const permittedProviders = useStore(adConsentStore, state => state.permitted)
  return filterAdvertisements(config, isEnabled, permittedProviders)
}
