import {create} from 'zustand'

import {type AdvertisementsConfig, EAdvertisementsProvider} from './advertisements.types'

interface AdvertisementsStore {
  /** The publisher's ad configuration, loaded once per app start. */
  config: AdvertisementsConfig
  setAdvertisementConfigs: (list?: AdvertisementsConfig) => void
}

export const NO_ADVERTISEMENTS: AdvertisementsConfig = [{adsProvider: EAdvertisementsProvider.NONE}]

export const useAdvertisementsStore = create<AdvertisementsStore>(set => ({
  config: NO_ADVERTISEMENTS,
  setAdvertisementConfigs: (config = NO_ADVERTISEMENTS) => set({config}),
}))

export const setAdvertisementsConfig = (list?: AdvertisementsConfig) =>
  useAdvertisementsStore.getState().setAdvertisementConfigs(list)

export const findAdsConfigForProvider = (list: AdvertisementsConfig, provider: EAdvertisementsProvider) =>
  list.find(({adsProvider}) => adsProvider === provider)
