/*
 * Checks how configured positions become page indices in printed editions, HTML bundles and the
 * article viewer, and how page indices and swiper indices are converted once interstitials are
 * inserted. An expected `undefined` means that the edition has no place for the interstitial.
 */
import {expect, test} from 'vitest'

import type {Interstitial} from './interstitial.types'
import {getInterstitialNewIndex, normaliseInterstitialPositions, type PlacementOptions} from './placement'
import {
  getNumberOfInterstitialsBeforeCurrentPage,
  getPageIndexExcludingInterstitials,
  resolveInterstitialAtSwiperPosition,
} from './sequence'

const ad = (positionIndex: number, category?: string): Interstitial => ({id: `ad-${positionIndex}`, positionIndex, category})
const thumbnail = (after: number): Interstitial => ({id: 'page', kind: 'pageThumbnail', positionIndex: after})
const sectionsOf = (pages: Record<string, number[]>) => Object.entries(pages).map(([name, numbers]) => ({name, pages: numbers}))

/**
 * Sport starts on the even page 6, so its ads go to 7 and 9, and a third one would need 11, which
 * is outside. Wine has only pages 4 and 6: index 5 is neither of them, but is allowed because it
 * lies between the two pages of the category.
 */
const printed = sectionsOf({Sport: [6, 7, 8, 9], Money: [12, 13], Wine: [4, 6], Cover: [1], Empty: []})
test.each<[Interstitial, number | undefined]>([
  [ad(12), 12],
  [ad(1, 'Sport'), 7],
  [ad(2, 'Sport'), 9],
  [ad(3, 'Sport'), undefined],
  [ad(1, 'Money'), 13],
  [ad(2, 'Money'), undefined],
  [ad(1, 'Wine'), 5],
  [ad(1, 'Cover'), 1],
  [ad(1, 'Empty'), undefined],
  [ad(1, 'Unknown'), undefined],
  [thumbnail(3), 3],
  [thumbnail(4), undefined],
  [thumbnail(-1), undefined],
])('places the interstitial %o at index %s of a printed edition', (slot, place) => {
  expect(getInterstitialNewIndex(slot, printed)?.positionIndex).toBe(place)
})

const bundle = sectionsOf({News: [1], Opinion: [2], Sport: [3], Culture: [4]})
/**
 * The six articles have the page numbers 1, 1, 2, 2, 3, 3. Sport covers the indices 2 to 4 and so
 * ends in the middle of page 3.
 */
const articles = ['News', 'News', 'Sport', 'Sport', 'Sport', 'Culture'].map((pageCategory, index) => ({
  pageNumber: Math.floor(index / 2) + 1,
  pageCategory,
}))
const inArticles: PlacementOptions = {isArticleViewer: true, allPages: articles}
// In the bundle, Sport has index 2, so only index 3 is allowed. In the article viewer, positions
// count from the first Sport article (2 + 3 = 5), or from the last one if ads follow the section
// (4 + 1 = 5). Index 6 is too far in both cases. Page 2 ends with article 3, so a promoted page
// follows at 4; without the article viewer, the first match at 2 counts and the result is 3.
test.each<[string, Interstitial, PlacementOptions, number | undefined]>([
  ['the first advertisement of a section in a bundle', ad(1, 'Sport'), {isHTMLBundle: true}, 3],
  ['the second advertisement of a section in a bundle', ad(2, 'Sport'), {isHTMLBundle: true}, undefined],
  ['an advertisement after the section', ad(1, 'Sport'), {...inArticles, isAdsInSecondaryNavigationEnabled: true}, 5],
  [
    'an advertisement too far after the section',
    ad(2, 'Sport'),
    {...inArticles, isAdsInSecondaryNavigationEnabled: true},
    undefined,
  ],
  ['an advertisement within the section', ad(3, 'Sport'), inArticles, 5],
  ['an advertisement beyond the end of the section', ad(4, 'Sport'), inArticles, undefined],
  ['a promoted page after the last article of a page', thumbnail(2), inArticles, 4],
  ['a promoted page after the first page with the number', thumbnail(2), {allPages: articles}, 3],
  ['a promoted page after the last page', thumbnail(3), inArticles, undefined],
  ['a promoted page after an unknown page', thumbnail(9), inArticles, undefined],
])('calculates the position of %s', (_, slot, options, place) => {
  expect(getInterstitialNewIndex(slot, bundle, options)?.positionIndex).toBe(place)
})

test('converts between page indices and swiper indices', () => {
  // Two ads share position 5, of which the later one must win. Position 12 exceeds the maximum and
  // is moved to 10.
  const slots = [ad(2), ad(5), {...ad(5), id: 'later'}, ad(12)]
  const placed = normaliseInterstitialPositions(slots, 10)
  expect(placed.map(({id, positionIndex}) => [id, positionIndex])).toEqual([
    ['ad-2', 2],
    ['later', 5],
    ['ad-12', 10],
  ])
  const positions = [2, 5, 10]
  // Each swiper index is the position plus the number of interstitials before it: 2 + 0, 5 + 1 and
  // 10 + 2. Page 5 comes after the interstitials at 2 and 6, so its swiper index is 7.
  const swiper = [2, 6, 12]
  expect([1, 4, 5].map(page => page + getNumberOfInterstitialsBeforeCurrentPage(positions, page))).toEqual([1, 5, 7])
  // Index 7 is a page with two interstitials before it, which gives 5. Index 6 is an interstitial
  // itself and gives page 4.
  expect([7, 6].map(index => getPageIndexExcludingInterstitials(index, [4], swiper))).toEqual([5, 4])
  expect(resolveInterstitialAtSwiperPosition(12, placed, swiper, positions)?.id).toBe('ad-12')
  expect(resolveInterstitialAtSwiperPosition(7, placed, swiper, positions)).toBeUndefined()
})
