import {useEffect} from 'react'
import {useStore} from 'zustand'

import {setAdvertisementsConfig} from '#/advertising/configuration/advertisements-store'
import {readAdvertisements} from '#/advertising/configuration/sound-advertisements'
import {followAdConsent} from '#/advertising/consent/ad-consent'
import {EditionInterstitials} from '#/advertising/interstitials/EditionInterstitials'
import {readersStore} from '#/advertising/interstitials/readers-store'
import {startQueueLoader} from '#/advertising/loading/queue-loader'
import {useInvalidateInterstitialCacheOnContextChange} from '#/advertising/loading/use-invalidate-interstitial-cache'
import {useKioskPreloading} from '#/advertising/loading/use-kiosk-preloading'
import {getAdvertisementsProvidersAndConfig} from '#/core/remote-config/getters'

// All of advertising is loaded at once, and nothing of it at the start.
export {openDialog} from '#/advertising/debugging/open-dialog'
export {tellProvider} from '#/advertising/interstitials/tell-provider'

/** The publisher's bookings hold for the whole run. */
const takeBookings = () => void getAdvertisementsProvidersAndConfig().then(readAdvertisements).then(setAdvertisementsConfig)

/** Stands beside the screens as long as the application runs, and draws nothing. */
export default function Advertising() {
  const readers = useStore(readersStore, state => state.readers)
  useEffect(takeBookings, [])
  useEffect(followAdConsent, [])
  useEffect(startQueueLoader, [])
  useKioskPreloading()
  useInvalidateInterstitialCacheOnContextChange()
  return Object.entries(readers).map(([key, reader]) => <EditionInterstitials key={key} readerKey={key} {...reader} />)
}
