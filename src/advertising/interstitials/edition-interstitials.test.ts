/*
 * Checks which ads are requested for an edition, which promoted pages become interstitials and
 * which previews count as downloaded. The last two tests share one manifest, and their
 * expectations rely on its page ids 11 to 14.
 */
import {expect, test} from 'vitest'

import {type AdsConfig, EAdvertisementsProvider} from '#/advertising/configuration/advertisements.types'
import {makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'

import {buildPageThumbnailInterstitials, getPreviewDownloadedByPageId} from './promoted-pages'
import {selectAdsToLoad} from './select-ads'

const {GAM, SCORE_MEDIA} = EAdvertisementsProvider

test('requests only advertisements that can be displayed in the edition', () => {
  const place = (adUnitId: string, adPosition: number, adCategory?: string) => ({adUnitId, adPosition, adCategory})
  // The edition below has four pages and no Wine section. Position 4 is therefore still allowed,
  // while 5 and the Wine ad are dropped. The Sport ad stays despite position 9, because the
  // position of an ad with a category isn't compared with the page count of the edition.
  const ads = [place('last', 4), place('beyond', 5), place('sport', 9, 'Sport'), place('wine', 1, 'Wine')]
  // Position 1 would fit, but the ad is restricted to title 12 and the edition has title 11.
  const other = {...place('other', 1), adForPublicationTitleIDs: [12]}
  const adsConfig: AdsConfig = {reader: [{regions: 'ALL', ads: [...ads, other]}]}
  const banner = {adPosition: 2, android: {phone: {adUnitId: 'banner', adSize: '300x250'}}}
  const configuration = [
    {adsProvider: SCORE_MEDIA, adsConfig},
    {adsProvider: GAM, adsConfig: {reader: [{regions: 'ALL' as const, bannerAds: [banner]}]}},
    {adsProvider: EAdvertisementsProvider.NONE},
  ]
  const edition = {publicationTitleId: 11, sectionNames: ['News', 'Sport'], numberOfPages: 4}
  const wanted = selectAdsToLoad(configuration, edition).map(one => [one.provider, one.ads.map(({adUnitId}) => adUnitId)])
  // The provider `NONE` has no ads and must not leave an empty entry in the result.
  expect(wanted).toEqual([
    [SCORE_MEDIA, ['last', 'sport']],
    [GAM, ['banner']],
  ])
})

const manifest = parseManifestData(makeManifest())
const publicationIdentifier = {publicationId: '812', contentPackageId: '40', downloadToken: 'T'}
/**
 * Contains only the download state that the selectors need. The cast to `never` makes it
 * acceptable where the complete state is expected.
 */
const stateOf = (publication?: object, pages = {}, cards = {}) =>
  ({download: {publications: {812: publication}, pages, cards}}) as never

test('inserts a promoted page only if its preview image has been downloaded', () => {
  // Only the first entry passes. Page 14 has no downloaded preview, page 99 isn't in the manifest,
  // no page has the number 9, and 0 and 1.5 aren't positive integers.
  const promotedContentInsertions = [
    {publicationPageId: 13, insertAfterPageNumber: 1},
    {publicationPageId: 14, insertAfterPageNumber: 3},
    {publicationPageId: 99, insertAfterPageNumber: 1},
    {publicationPageId: 13, insertAfterPageNumber: 9},
    {publicationPageId: 13, insertAfterPageNumber: 0},
    {publicationPageId: 13, insertAfterPageNumber: 1.5},
  ]
  const isPreviewDownloaded = {13: true} as const
  const thumbnails = buildPageThumbnailInterstitials({metadata: {promotedContentInsertions}, manifest, isPreviewDownloaded})
  expect(thumbnails.map(({id, kind, positionIndex}) => [id, kind, positionIndex])).toEqual([
    ['page-thumbnail-13-after-1', 'pageThumbnail', 1],
  ])
  expect(thumbnails[0]?.previewPath).toMatch(/preview-13\.jpg$/)
})

// If 4 of 4 files were received, all pages count without entries of their own, unless only a
// single article was opened. In the last case the edition is incomplete, so each page is checked:
// page 12 has a stored preview and page 13 a stored card, and either is enough.
test.each([
  ['nothing is downloaded', stateOf(), []],
  ['the edition is downloaded', stateOf({received: 4, total: 4}), ['11', '12', '13', '14']],
  ['only one article is downloaded', stateOf({received: 4, total: 4, isSingleArticleOpen: true}), []],
  [
    'some pages are downloaded',
    stateOf({received: 1, total: 4}, {'812-preview-12.jpg': {isDownloaded: true}}, {'812-13': {isDownloaded: true}}),
    ['12', '13'],
  ],
])('returns the ids of all pages with a downloaded preview if %s', (_, state, expected) => {
  expect(Object.keys(getPreviewDownloadedByPageId({state, manifest, publicationIdentifier}))).toEqual(expected)
})
