import {recordAdsImpression} from '#/advertising/interstitials/impressions'
import type {Interstitial} from '#/advertising/interstitials/interstitial.types'
import {
  getInterstitialNewIndex as placeInterstitial,
  normaliseInterstitialPositions,
  type PlacementOptions,
} from '#/advertising/interstitials/placement'
import {getSwiperPositions, resolveInterstitialAtSwiperPosition} from '#/advertising/interstitials/sequence'
import type {ManifestSection} from '#/catalogue/formats/sections'
import {FlexView} from '#/ui/layout/wraps'

/**
 * Places the interstitials between web pages, at most one in each position. An interstitial at position 2 is displayed before the
 * page with index 2. The swiper contains pages and interstitials, so its indices count both.
 */
export function placeSwiperInterstitials(
  interstitials: Interstitial[],
  sections: ManifestSection[],
  options: PlacementOptions & {allPages: object[]},
) {
  // `placeInterstitial` returns undefined if the edition has no such position.
  const placed = interstitials.flatMap(interstitial => placeInterstitial(interstitial, sections, options) ?? [])
  // Moves interstitials beyond the last page to the end, and keeps only one in each position.
  const normalised = normaliseInterstitialPositions(placed, options.allPages.length)
  // Position 0 is before the first page. Configured positions that are negative are ignored.
  const displayed = normalised.filter(({positionIndex}) => positionIndex >= 0)
  const pageListPositions = displayed.map(({positionIndex}) => positionIndex).sort((a, b) => a - b)
  const swiperPositions = getSwiperPositions(pageListPositions)
  return {
    positions: pageListPositions,
    swiperPositions,
    findBeforePage: (pageIndex: number) => displayed.find(({positionIndex}) => positionIndex === pageIndex),
    /** Counts a view if there is an interstitial at this position. */
    countView(swiperIndex: number) {
      const interstitial = resolveInterstitialAtSwiperPosition(swiperIndex, displayed, swiperPositions, pageListPositions)
      // Only interstitials that aren't advertisements have an `onSeen`.
      if (interstitial?.onSeen) interstitial.onSeen()
      else if (interstitial) recordAdsImpression(interstitial)
    },
  }
}

/** The `key` remounts the content when the user returns to the screen. */
export const renderInterstitial = ({id, positionIndex, view}: Interstitial, isFocused: boolean) => (
  <FlexView key={`slot-${positionIndex}-${id}-${isFocused}`}>{view}</FlexView>
)
