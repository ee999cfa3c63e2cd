import {beforeEach, expect, test} from 'vitest'

import {adsDebuggingStore} from '#/advertising/debugging/ads-debugging-store'

import {NO_ADVERTISEMENTS, setAdvertisementsConfig} from './advertisements-store'
import {EAdvertisementsProvider, type ReaderAdsEntry} from './advertisements.types'
import {getBannerAdsConfigForDeviceType, hydrateCustomTargetingWithDebuggingKeywords as hydrate} from './banner-ads'
import {isAdForPublicationTitleId, matchesPublication} from './matching'
import {parseAdvertisements} from './parse-advertisements'
import {filterAdvertisements} from './use-advertisements-configuration'

const {GAM, SCORE_MEDIA} = EAdvertisementsProvider

beforeEach(() => {
  setAdvertisementsConfig()
  adsDebuggingStore.getState().setDevCustomTargeting([])
})

test.each<[boolean, ReaderAdsEntry, Parameters<typeof matchesPublication>]>([
  [true, {regions: 'ALL'}, ['Supplement', 'NewsPaper', 'NORTH']],
  [true, {regions: 'ALL', type: 'MAIN'}, ['Main']],
  [false, {regions: 'ALL', type: 'MAIN'}, ['Supplement']],
  [true, {regions: 'ALL', type: 'ALL'}, ['Supplement']],
  [true, {regions: 'ALL', format: 'HTMLBUNDLE'}, ['Main', 'htmlBUNDLE']],
  [false, {regions: 'ALL', format: 'HTMLBUNDLE'}, ['Main', 'TabletOptimized']],
  [true, {regions: 'ALL', format: 'NEXTGEN'}, ['Main', 'TabletOptimized']],
  [true, {regions: 'ALL', format: 'REPLICA'}, ['Main', 'Papyrus']],
  [true, {regions: ['NORTH']}, [undefined, undefined, 'NORTH']],
  [false, {regions: ['NORTH']}, [undefined, undefined, 'SOUTH']],
  [true, {regions: ['NORTH']}, []],
  [false, {}, [undefined, undefined, 'SOUTH']],
])('returns %s when checking whether the filters %o match the edition %o', (expected, entry, edition) => {
  expect(matchesPublication(...edition)(entry)).toBe(expected)
})

test('displays an advertisement only in editions of the configured newspapers', () => {
  expect(isAdForPublicationTitleId({adForPublicationTitleIDs: [11]}, 11)).toBe(true)
  expect(isAdForPublicationTitleId({adForPublicationTitleIDs: [11]}, 12)).toBe(false)
  expect(isAdForPublicationTitleId({adForPublicationTitleIDs: [11]})).toBe(true)
  expect(isAdForPublicationTitleId({}, 12)).toBe(true)
})

test('adds the test keywords to the targeting of banners', () => {
  adsDebuggingStore.getState().setDevCustomTargeting(['a', 'b'])
  expect(hydrate({page: 'x'})).toEqual({page: 'x'})
  expect(hydrate()).toBeUndefined()

  setAdvertisementsConfig([{adsProvider: GAM, adsConfig: {debugKey: 'test'}}])
  expect(hydrate()).toEqual({test: ['a', 'b']})
  expect(hydrate({page: 'x', test: 'q'})).toEqual({page: 'x', test: ['q', 'a', 'b']})
  expect(hydrate({test: ['q', 'r']})).toEqual({test: ['q', 'r', 'a', 'b']})
})

test('omits banners without an ad unit for the current type of device', () => {
  const phone = {adUnitId: 'small', adSize: '320x50'}
  const banners = getBannerAdsConfigForDeviceType([
    {adPosition: 3, adCategory: 'Sport', android: {phone, tablet: {adUnitId: 'large', adSize: '728x90'}}},
    {adPosition: 4, android: {tablet: {adUnitId: 'large', adSize: '728x90'}}},
  ])
  expect(banners).toEqual([{adPosition: 3, adCategory: 'Sport', adUnitId: 'small', adSize: '320x50', customTargeting: undefined}])
})

test('uses only enabled ad providers that the user has given consent for', () => {
  const both = [{adsProvider: GAM}, {adsProvider: SCORE_MEDIA}]
  expect(filterAdvertisements(both, true, [SCORE_MEDIA])).toEqual([{adsProvider: SCORE_MEDIA}])
  expect(filterAdvertisements(both, true, [])).toEqual([])
  expect(filterAdvertisements(both, false, [GAM, SCORE_MEDIA])).toBe(NO_ADVERTISEMENTS)
  expect(filterAdvertisements(NO_ADVERTISEMENTS, false, [])).toBe(NO_ADVERTISEMENTS)
})

test('drops only the invalid entries of the ad configuration', () => {
  const sound = {adUnitId: 'a', adPosition: 2, adRequestUrl: 'https://ads.invalid/a'}
  const reader = [{regions: 'ALL', ads: [sound, null, {adUnitId: 'b'}, 'c']}, 7]
  expect(parseAdvertisements([{adsProvider: 'SCOREMEDIA', adsConfig: {adLabel: true, reader}}])).toEqual([
    {adsProvider: SCORE_MEDIA, adsConfig: {adLabel: true, reader: [{regions: 'ALL', ads: [sound], bannerAds: []}]}},
  ])
  expect(parseAdvertisements([{adsProvider: 'GAM', adsConfig: 'yes'}])).toEqual([{adsProvider: GAM, adsConfig: {reader: []}}])
})
