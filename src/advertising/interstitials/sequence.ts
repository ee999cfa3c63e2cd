import type {Interstitial} from './interstitial.types'

// The reader displays pages and interstitials in one swiper. In this file, `placedPositions` are the positions of the
// interstitials in the list of pages, and `swiperPositions` are their indices in the swiper.

export const getNumberOfInterstitialsBeforeCurrentPage = (positions: number[] | undefined, index: number) =>
  (positions ?? []).filter(position => position <= index).length

/** Converts an index of the swiper to a page index. For the index of an interstitial, returns the current page. */
export function getPageIndexExcludingInterstitials(index: number, currentPages?: number[], swiperPositions: number[] = []) {
  if (swiperPositions.includes(index)) return currentPages?.[0] ?? index
  return index - getNumberOfInterstitialsBeforeCurrentPage(swiperPositions, index)
}

/** Returns the interstitial at an index of the swiper, or undefined if that index belongs to a page. */
export function resolveInterstitialAtSwiperPosition<Slot extends Interstitial>(
  index: number,
  slots: Slot[],
  swiperPositions: number[],
  placedPositions: number[],
) {
  const interstitialIndex = swiperPositions.indexOf(index)
  return interstitialIndex < 0 ? undefined : slots.find(({positionIndex}) => positionIndex === placedPositions[interstitialIndex])
}

export const getSwiperPositions = (placedPositions: number[]) =>
  placedPositions.map((position, interstitialIndex) => position + interstitialIndex)

export const toSwiperIndex = (pageIndex: number, placedPositions: number[]) =>
  pageIndex + getNumberOfInterstitialsBeforeCurrentPage(placedPositions, pageIndex)
