import type {Interstitial} from './interstitial.types'

// Readers show pages and slots as one sequence. "Placed" positions count the pages only, "swiper" positions the slots too.

export const getNumberOfInterstitialsBeforeCurrentPage = (positions: number[] | undefined, index: number) =>
  (positions ?? []).filter(position => position <= index).length

/** The page at an index of the sequence; on a slot the reader is still at its current page. */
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
