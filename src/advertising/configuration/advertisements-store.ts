import {create} from 'zustand'

import {type AdvertisementsConfig, EAdvertisementsProvider} from './advertisements.types'

interface AdvertisementsStore {
  /** The publisher's ad configuration, loaded once per app start. */
  config: AdvertisementsConfig
  setAdvertisementConfigs: (config?: AdvertisementsConfig) => void
}

export const NO_ADVERTISEMENTS: AdvertisementsConfig = [{adsProvider: EAdvertisementsProvider.NONE}]

export const useAdvertisementsStore = create<AdvertisementsStore>(set => ({
  config: NO_ADVERTISEMENTS,
  setAdvertisementConfigs: (config = NO_ADVERTISEMENTS) => set({config}),
}))

export const setAdvertisementsConfig = (config?: AdvertisementsConfig) =>
  useAdvertisementsStore.getState().setAdvertisementConfigs(config)

export const findAdsConfigForProvider = (config: AdvertisementsConfig, provider: EAdvertisementsProvider) =>
  config.find(({adsProvider}) => adsProvider === provider)
