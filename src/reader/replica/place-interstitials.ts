import {recordAdsImpression} from '#/advertising/interstitials/impressions'
import type {Interstitial} from '#/advertising/interstitials/interstitial.types'
import {isPageThumbnailInterstitial} from '#/advertising/interstitials/interstitial.types'
import {getInterstitialNewIndex} from '#/advertising/interstitials/placement'
import type {ManifestSection} from '#/catalogue/formats/sections'

/** Places the interstitials between printed pages. Call the returned `countView` each time an interstitial is displayed. */
export function placeInterstitials(interstitials: Interstitial[], sections: ManifestSection[]) {
  const placed = interstitials.flatMap(one => getInterstitialNewIndex(one, sections) ?? [])
  const countView = ({interstitialId}: {interstitialId: string}) => {
    const seen = placed.find(({id}) => id === interstitialId)
    if (seen?.onSeen) seen.onSeen()
    else if (!seen || !isPageThumbnailInterstitial(seen)) recordAdsImpression(seen ?? interstitialId)
  }
  return {placed, countView}
}
