import type {Interstitial} from './interstitial.types'

// The reader displays pages and interstitials in one swiper. In this file, `pageListPositions` are the positions of the
// interstitials in the list of pages, and `swiperPositions` are their indices in the swiper.

export const getNumberOfInterstitialsBeforeCurrentPage = (positions: number[] | undefined, index: number) =>
  (positions ?? []).filter(position => position <= index).length

/** Converts an index of the swiper to a page index. For the index of an interstitial, returns the current page. */
export function getPageIndexExcludingInterstitials(index: number, currentPages?: number[], swiperPositions: number[] = []) {
  if (swiperPositions.includes(index)) return currentPages?.[0] ?? index
  return index - getNumberOfInterstitialsBeforeCurrentPage(swiperPositions, index)
}

/**
 * Returns the interstitial at an index of the swiper, or undefined if that index belongs to a page. For each interstitial,
 * `swiperPositions` contains its index in the swiper, and `pageListPositions` the index of the page that follows it.
 */
export function resolveInterstitialAtSwiperPosition<Slot extends Interstitial>(
  index: number,
  slots: Slot[],
  swiperPositions: number[],
  pageListPositions: number[],
) {
  const interstitialIndex = swiperPositions.indexOf(index)
  if (interstitialIndex < 0) return undefined
  return slots.find(({positionIndex}) => positionIndex === pageListPositions[interstitialIndex])
}

export const getSwiperPositions = (pageListPositions: number[]) =>
  pageListPositions.map((position, interstitialIndex) => position + interstitialIndex)

export const toSwiperIndex = (pageIndex: number, pageListPositions: number[]) =>
  pageIndex + getNumberOfInterstitialsBeforeCurrentPage(pageListPositions, pageIndex)
