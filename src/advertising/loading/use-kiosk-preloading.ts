import {useEffect} from 'react'
import {useSelector} from 'react-redux'
import {useStore} from 'zustand'

import {
  type AdvertisementsConfig,
  type AdRequest,
  EAdvertisementsProvider,
} from '#/advertising/configuration/advertisements.types'
import {getAllGAMBannerAdsToRequest, matchesDownloadToken} from '#/advertising/configuration/matching'
import {useAdvertisementsConfiguration} from '#/advertising/configuration/use-advertisements-configuration'
import {logFailedInitialization, useGamInitializer} from '#/advertising/gam/use-gam-initializer'
import {readersStore} from '#/advertising/interstitials/readers-store'
import {selectRegionCode} from '#/backend/user/user-selectors'
import {useAppState} from '#/ui/use-app-state'

import {useLoadStore} from './load-store'

/** Returns the advertisements that are loaded while the kiosk is displayed, before the user opens an edition. */
function findAdsForKiosk(configuration: AdvertisementsConfig, regionCode: string): AdRequest[] {
  const requests = configuration.flatMap(({adsProvider, adsConfig}): AdRequest[] => {
    // The code of a region is the download token of its publication list.
    const entries = (adsConfig?.reader ?? []).filter(entry => matchesDownloadToken(entry, regionCode))
    const ads = entries.flatMap(({ads = []}) => ads)
    return adsProvider === EAdvertisementsProvider.GAM ? [...ads, ...getAllGAMBannerAdsToRequest(entries)] : ads
  })
  return requests.filter(({preLoadOnKiosk}) => preLoadOnKiosk === true)
}

/** Loads advertisements for editions in advance, each time the kiosk gets the focus. */
export function useKioskPreloading() {
  const {isInitialized, initializationError} = useGamInitializer()
  const isActive = useAppState() === 'active'
  const isFocused = useStore(readersStore, ({isKioskFocused}) => isKioskFocused)
  const configuration = useAdvertisementsConfiguration()
  const regionCode = useSelector(selectRegionCode)
  useEffect(() => {
    if (!isFocused || !isActive) return
    if (initializationError) logFailedInitialization(initializationError)
    if (isInitialized) useLoadStore.getState().replaceQueue(findAdsForKiosk(configuration, regionCode))
  }, [isFocused, isActive, configuration, regionCode, isInitialized, initializationError])
}
