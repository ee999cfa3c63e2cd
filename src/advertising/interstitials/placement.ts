import type {ManifestSection} from '#/catalogue/formats/sections'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'

import {type Interstitial, isPageThumbnailInterstitial} from './interstitial.types'

export interface PlacementOptions {
  allPages?: Pick<ManifestPage, 'pageNumber' | 'pageCategory'>[]
  isHTMLBundle?: boolean
  isArticleViewer?: boolean
  isAdsInSecondaryNavigationEnabled?: boolean
}

/**
 * Returns the interstitial with its index in the reader's list of pages instead of the configured position. Returns undefined if
 * the edition has no such position, for example because the category has too few pages.
 */
export function getInterstitialNewIndex<Slot extends Interstitial>(
  slot: Slot,
  sections: ManifestSection[],
  options: PlacementOptions = {},
): Slot | undefined {
  if (isPageThumbnailInterstitial(slot)) {
    const indexAfterPage = getIndexAfterPage(/* pageNumber */ slot.positionIndex, options)
    return indexAfterPage === undefined ? undefined : {...slot, positionIndex: indexAfterPage}
  }
  // Without a category, the configured position already is the index.
  if (!slot.category) return slot
  const categoryIndices = findIndicesOfCategory(slot.category, sections, options)
  const [firstIndex] = categoryIndices
  const lastIndex = categoryIndices.at(-1)
  if (firstIndex === undefined || lastIndex === undefined) return undefined
  // The configured position is 1 for the first interstitial of the category, 2 for the second one, and so on. If the category has
  // too few pages for it, the new index lies outside the category.
  const newIndex = getIndexInPageList(slot.positionIndex, firstIndex, lastIndex, options)
  const hasEnoughPages = isWithinCategory(newIndex, categoryIndices, firstIndex, lastIndex, options)
  return hasEnoughPages ? {...slot, positionIndex: newIndex} : undefined
}

/**
 * In printed editions, pages 2 and 3, 4 and 5 and so on are displayed side by side. An interstitial can only be displayed between
 * two such pairs, so after an odd page number.
 */
const canFollowPrintedPage = (pageNumber: number) => pageNumber % 2 === 1

/** Returns the index in the list of pages at which an interstitial follows a page, or undefined if none can follow it. */
function getIndexAfterPage(precedingPageNumber: number, {allPages = [], isArticleViewer}: PlacementOptions) {
  const isPrintedEdition = allPages.length === 0
  // Page numbers start at 1 and indices at 0, so the index after a printed page equals its page number.
  if (isPrintedEdition) return canFollowPrintedPage(precedingPageNumber) ? precedingPageNumber : undefined
  const isPrecedingPage = ({pageNumber}: {pageNumber: number}) => pageNumber === precedingPageNumber
  // The article viewer has one entry for each article, so several entries may belong to the preceding page.
  const precedingIndex = isArticleViewer ? allPages.findLastIndex(isPrecedingPage) : allPages.findIndex(isPrecedingPage)
  const isLastPage = precedingIndex === allPages.length - 1
  return precedingIndex < 0 || isLastPage ? undefined : precedingIndex + 1
}

const findIndices = <Item>(items: Item[], test: (item: Item) => boolean) =>
  items.flatMap((item, index) => (test(item) ? index : []))

function findIndicesOfCategory(category: string, sections: ManifestSection[], options: PlacementOptions): number[] {
  const isSectionOfCategory = ({name}: ManifestSection) => name === category
  if (options.isHTMLBundle) return findIndices(sections, isSectionOfCategory)
  if (!options.isArticleViewer) return sections.find(isSectionOfCategory)?.pages ?? []
  return findIndices(options.allPages ?? [], ({pageCategory}) => pageCategory === category)
}

/**
 * Converts a position within the category (1 for the first interstitial, and so on) to an index in the reader's list of pages. If
 * the category is too short, the result lies outside it.
 */
function getIndexInPageList(rank: number, firstIndex: number, lastIndex: number, options: PlacementOptions) {
  if (options.isHTMLBundle || options.isArticleViewer) {
    const isPlacedAfterCategory = options.isAdsInSecondaryNavigationEnabled
    const precedingIndex = isPlacedAfterCategory ? lastIndex : firstIndex
    return precedingIndex + rank
  }
  // In printed editions, `firstIndex` is the number of the category's first page. An interstitial can only follow every second
  // page, and the index after a page equals its page number.
  const firstPossibleIndex = canFollowPrintedPage(firstIndex) ? firstIndex : firstIndex + 1
  return firstPossibleIndex + (rank - 1) * 2
}

/**
 * Whether an interstitial of the category may have this position. HTML bundles only allow the position after the category's first
 * page. In printed editions, a category with two pages includes the positions between them.
 */
function isWithinCategory(
  index: number,
  categoryIndices: number[],
  firstIndex: number,
  lastIndex: number,
  options: PlacementOptions,
) {
  if (options.isHTMLBundle) return index === firstIndex + 1
  if (options.isArticleViewer) return firstIndex <= index && index <= lastIndex + 1
  return categoryIndices.includes(index) || (categoryIndices.length === 2 && firstIndex <= index && index <= lastIndex)
}

/**
 * Moves interstitials with a position beyond the last page to the end. If several have the same position, only the last of them
 * is kept.
 */
export function normaliseInterstitialPositions<Slot extends Interstitial>(slots: Slot[], maximum: number): Slot[] {
  const byPosition = new Map<number, Slot>()
  for (const slot of slots) {
    const positionIndex = Math.min(slot.positionIndex, maximum)
    byPosition.set(positionIndex, {...slot, positionIndex})
  }
  return [...byPosition.values()]
}
