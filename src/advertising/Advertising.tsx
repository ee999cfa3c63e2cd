import {useEffect} from 'react'

import {setAdvertisementsConfig} from '#/advertising/configuration/advertisements-store'
import {readAdvertisements} from '#/advertising/configuration/sound-advertisements'
import {followAdConsent} from '#/advertising/consent/ad-consent'
import {startQueueLoader} from '#/advertising/loading/queue-loader'
import {useInvalidateInterstitialCacheOnContextChange} from '#/advertising/loading/use-invalidate-interstitial-cache'
import {getAdvertisementsProvidersAndConfig} from '#/core/remote-config/getters'

/** The publisher's bookings hold for the whole run. */
const takeBookings = () => void getAdvertisementsProvidersAndConfig().then(readAdvertisements).then(setAdvertisementsConfig)

/** Stands beside the screens as long as the application runs, and draws nothing. */
export default function Advertising() {
  useEffect(takeBookings, [])
  useEffect(followAdConsent, [])
  useEffect(startQueueLoader, [])
  useInvalidateInterstitialCacheOnContextChange()
  return null
}
