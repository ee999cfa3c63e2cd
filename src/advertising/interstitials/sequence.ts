import type {Interstitial} from './interstitial.types'

// Readers display pages and interstitials as one sequence. "Placed" positions count only pages, "swiper" positions count both.

export const getNumberOfInterstitialsBeforeCurrentPage = (positions: number[] | undefined, index: number) =>
  (positions ?? []).filter(position => position <= index).length

/** The page at an index of the sequence. For an interstitial, this is the current page. */
export function getPageIndexExcludingInterstitials(index: number, currentPages?: number[], swiperPositions: number[] = []) {
  if (swiperPositions.includes(index)) return currentPages?.[0] ?? index
  return index - getNumberOfInterstitialsBeforeCurrentPage(swiperPositions, index)
}

export function resolveInterstitialAtSwiperPosition<Slot extends Interstitial>(
  index: number,
  slots: Slot[],
  swiperPositions: number[],
  placedPositions: number[],
) {
  const place = swiperPositions.indexOf(index)
  return place < 0 ? undefined : slots.find(({positionIndex}) => positionIndex === placedPositions[place])
}

export const getSwiperPositions = (placedPositions: number[]) => placedPositions.map((position, place) => position + place)

export const toSwiperIndex = (pageIndex: number, placedPositions: number[]) =>
  pageIndex + getNumberOfInterstitialsBeforeCurrentPage(placedPositions, pageIndex)
