import {expect, test} from 'vitest'

import {makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {EAssetType} from '#/catalogue/manifest/manifest-enums'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'
import {EManifestFormat} from '#/core/config/reading-formats'
import {getDisplayedPages, getSharedFiles} from '#/reader/footer/displayed-pages'
import {findCategoryIndex} from '#/reader/progress/find-category-index'

import {getCurrentSection, getSelectedPage, type ReadingPosition} from './selected-page'

const printed = parseManifestData(makeManifest())
const bundle = parseManifestData(makeManifest({format: EManifestFormat.HTML_BUNDLE}))

test.each<[string, typeof printed, ReadingPosition, string]>([
  ['on a printed page', printed, {currPageIndices: [2]}, 'Sport'],
  ['before the pages have reported their position', printed, {startPageIndex: 1}, 'News'],
  ['on a page without a section', printed, {currPageIndices: [3], startPageIndex: 3}, ''],
  ['after an interstitial', printed, {currPageIndices: [3], swiperInterstitialsPosition: [1]}, 'Sport'],
  ['on an interstitial', printed, {currPageIndices: [1], currProgressIndices: [2], swiperInterstitialsPosition: [1]}, 'Sport'],
  ['on the page that an HTML bundle has selected', bundle, {publicationPageId: 13, currPageIndices: [0]}, 'Sport'],
  ['on the start page if an HTML bundle has selected none', bundle, {publicationPageId: 0, startPageIndex: 2}, 'Sport'],
])('finds the section that the user is reading: %s', (_, manifest, place, section) => {
  expect(getCurrentSection(manifest, place)).toBe(section)
})

test('finds the first page of a section', () => {
  const {sections, pages} = printed
  expect(getSelectedPage(sections, 'Sport', pages)).toEqual({selectedPageIndex: 2, selectedPublicationPageId: 13})
  expect(getSelectedPage(sections, 'Gone', pages)).toEqual({selectedPageIndex: 0, selectedPublicationPageId: 11})
})

test.each([
  [[2, 3], 1],
  [[0, 1], 0],
  [[3], -1],
  [[9], -1],
])('maps the page indices %j to section %i', (indices, section) => {
  expect(findCategoryIndex(indices, printed.pages, printed.sections)).toBe(section)
})

test.each([
  [
    [1, 2],
    [2, 3],
  ],
  [[3, 4], [4]],
  [undefined, [1]],
])('maps the page indices %j to the page numbers %j', (indices, numbers) => {
  expect(getDisplayedPages(printed, indices).map(({pageNumber}) => pageNumber)).toEqual(numbers)
})

test('shares only the pages that have a PDF', () => {
  const pageAssets = [{id: '11', type: EAssetType.PDF}]
  const [first, second] = printed.pages
  const files = getSharedFiles(printed, [
    {...first!, pageAssets},
    {...second!, pageAssets: []},
  ])
  expect(files.map(({url}) => url.split('/').at(-1))).toEqual(['page-11.pdf'])
})
