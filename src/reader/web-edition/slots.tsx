import {recordAdsImpression} from '#/advertising/interstitials/impressions'
import type {Interstitial} from '#/advertising/interstitials/interstitial.types'
import {
  getInterstitialNewIndex,
  normaliseInterstitialPositions,
  type PlacementOptions,
} from '#/advertising/interstitials/placement'
import {getSwiperPositions, resolveInterstitialAtSwiperPosition} from '#/advertising/interstitials/sequence'
import type {ManifestSection} from '#/catalogue/formats/sections'
import {FlexView} from '#/ui/layout/wraps'

/** What stands between pages made for the screen, one thing at each place. */
export function placeSlots(
  interstitials: Interstitial[],
  sections: ManifestSection[],
  options: PlacementOptions & {allPages: object[]},
) {
  const placed = interstitials.flatMap(one => getInterstitialNewIndex(one, sections, options) ?? [])
  const slots = normaliseInterstitialPositions(placed, options.allPages.length).filter(({positionIndex}) => positionIndex >= 0)
  const positions = slots.map(({positionIndex}) => positionIndex).sort((a, b) => a - b)
  const swiperPositions = getSwiperPositions(positions)
  return {
    positions,
    swiperPositions,
    at: (position: number) => slots.find(({positionIndex}) => positionIndex === position),
    /** Counts what came on screen. */
    countView(swiperIndex: number) {
      const seen = resolveInterstitialAtSwiperPosition(swiperIndex, slots, swiperPositions, positions)
      if (seen?.onSeen) seen.onSeen()
      else if (seen) recordAdsImpression(seen)
    },
  }
}

/** Drawn afresh each time that the reader comes back to the screen. */
export const drawSlot = ({id, positionIndex, view}: Interstitial, isFocused: boolean) => (
  <FlexView key={`slot-${positionIndex}-${id}-${isFocused}`}>{view}</FlexView>
)
