import {recordAdsImpression} from '#/advertising/interstitials/impressions'
import type {Interstitial} from '#/advertising/interstitials/interstitial.types'
import {isPageThumbnailInterstitial} from '#/advertising/interstitials/interstitial.types'
import {getInterstitialNewIndex} from '#/advertising/interstitials/placement'
import type {ManifestSection} from '#/catalogue/formats/sections'

/** Places the interstitials between printed pages. Call the returned `countView` each time an interstitial is displayed. */
export function placeInterstitials(interstitials: Interstitial[], sections: ManifestSection[]) {
  const placedInterstitials = interstitials.flatMap(interstitial => getInterstitialNewIndex(interstitial, sections) ?? [])
  const countView = ({interstitialId}: {interstitialId: string}) => {
    const displayedInterstitial = placedInterstitials.find(({id}) => id === interstitialId)
    if (displayedInterstitial?.onSeen) displayedInterstitial.onSeen()
    else if (!displayedInterstitial || !isPageThumbnailInterstitial(displayedInterstitial))
      recordAdsImpression(displayedInterstitial ?? interstitialId)
  }
  return {placedInterstitials, countView}
}
