import {recordAdsImpression} from '#/advertising/interstitials/impressions'
import type {Interstitial} from '#/advertising/interstitials/interstitial.types'
import {isPageThumbnailInterstitial} from '#/advertising/interstitials/interstitial.types'
import {getInterstitialNewIndex as placeInterstitial} from '#/advertising/interstitials/placement'
import type {ManifestSection} from '#/catalogue/formats/sections'

/** Places the interstitials between printed pages. Call the returned `countView` each time an interstitial is displayed. */
export function placeInterstitials(interstitials: Interstitial[], sections: ManifestSection[]) {
  // `placeInterstitial` returns undefined if the edition has no such position.
  const placedInterstitials = interstitials.flatMap(interstitial => placeInterstitial(interstitial, sections) ?? [])
  const countView = ({interstitialId, positionIndex}: {interstitialId: string; positionIndex: number}) => {
    const interstitial = placedInterstitials.find(slot => slot.id === interstitialId && slot.positionIndex === positionIndex)
    // A promoted page is a page of the edition, so it doesn't count as an advertisement.
    const isPromotedPage = interstitial && isPageThumbnailInterstitial(interstitial)
    // Only interstitials that aren't advertisements have an `onSeen`.
    if (interstitial?.onSeen) interstitial.onSeen()
    // If the interstitial is no longer in the list, only its id is known.
    else if (!isPromotedPage) recordAdsImpression(interstitial ?? interstitialId)
  }
  return {placedInterstitials, countView}
}
