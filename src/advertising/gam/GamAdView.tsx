/*
 * Fills the parent with the native view of one ad unit and draws the advertisement label over it,
 * as the label comes later in the same container.
 */
import {StyleSheet, View} from 'react-native'
import {useSelector} from 'react-redux'

import {type AdRequest, EAdvertisementsProvider, isBannerAdConfig} from '#/advertising/configuration/advertisements.types'
import {AdLabel} from '#/advertising/interstitials/AdLabel'
import {useInterstitialAdLabel} from '#/advertising/interstitials/use-interstitial-ad-label'
import {selectIsDeveloper} from '#/core/settings/developer-user'
import {NativeAdView} from '#/platform/native-ad-view'

/** An advertisement rendered by the native module of the ad manager (GAM). */
export function GamAdView({ad}: {ad: AdRequest}) {
  const isDeveloper = useSelector(selectIsDeveloper)
  const label = useInterstitialAdLabel(EAdvertisementsProvider.GAM)
  // The key makes React mount a new native view when the ad unit changes, instead of updating the
  // existing one. Requests that aren't banners have no ad size, so `undefined` is passed for them.
  return (
    <View style={StyleSheet.absoluteFill}>
      <NativeAdView
        key={ad.adUnitId}
        adUnitId={ad.adUnitId}
        adSize={isBannerAdConfig(ad) ? ad.adSize : undefined}
        showDebugInfo={isDeveloper}
      />
      <AdLabel {...label} />
    </View>
  )
}
