import {useEffect} from 'react'
import {useStore} from 'zustand'

import {setAdvertisementsConfig} from '#/advertising/configuration/advertisements-store'
import {parseAdvertisements} from '#/advertising/configuration/parse-advertisements'
import {watchAdConsent} from '#/advertising/consent/ad-consent'
import {EditionInterstitials} from '#/advertising/interstitials/EditionInterstitials'
import {readersStore} from '#/advertising/interstitials/readers-store'
import {startQueueLoader} from '#/advertising/loading/queue-loader'
import {useInvalidateInterstitialCacheOnContextChange} from '#/advertising/loading/use-invalidate-interstitial-cache'
import {useKioskPreloading} from '#/advertising/loading/use-kiosk-preloading'
import {getAdvertisementsProvidersAndConfig} from '#/core/remote-config/getters'

// `feature.ts` loads this module after the first screen is displayed, and calls these functions.
export {openDialog} from '#/advertising/debugging/open-dialog'
export {sendImpression} from '#/advertising/interstitials/send-impression'

/** Loads the publisher's ad configuration. Called once per app start. */
const loadConfiguration = () => void getAdvertisementsProvidersAndConfig().then(parseAdvertisements).then(setAdvertisementsConfig)

/** Loads advertisements while the screens are displayed. It renders nothing itself. */
export default function Advertising() {
  const readers = useStore(readersStore, state => state.readers)
  useEffect(loadConfiguration, [])
  useEffect(watchAdConsent, [])
  useEffect(startQueueLoader, [])
  useKioskPreloading()
  useInvalidateInterstitialCacheOnContextChange()
  return Object.entries(readers).map(([key, reader]) => <EditionInterstitials key={key} readerKey={key} {...reader} />)
}
