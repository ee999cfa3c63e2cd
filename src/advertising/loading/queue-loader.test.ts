import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import type {AdUnitRequest} from '#/advertising/configuration/advertisements.types'
import {useScoreMediaStore} from '#/advertising/score-media/score-media-store'
import {nativeAds} from '#/platform/native-ads'

import {getCachedAdUnitIds, useLoadStore} from './load-store'
import {startQueueLoader} from './queue-loader'
import {clearInterstitialCache} from './remove-interstitials'

const ad = (adUnitId: string): AdUnitRequest => ({adUnitId, adPosition: 1, formatId: 'f'})
const turn = () => vi.advanceTimersByTimeAsync(0)
const feed = (...requests: AdUnitRequest[]) => useLoadStore.getState().replaceQueue(requests)

/** The pending requests to the ad provider. `load` and `fail` complete a request. */
let answers: {id: string; load: () => void; fail: () => void}[]
const answer = async (id: string, outcome: 'load' | 'fail' = 'load') => {
  answers.find(one => one.id === id)![outcome]()
  await turn()
}
const asked = () => answers.map(({id}) => id)

let stop: () => void
beforeEach(() => {
  vi.useFakeTimers()
  answers = []
  vi.spyOn(nativeAds, 'preloadAdUnit').mockImplementation(
    ({adUnitId: id}) => new Promise((load, fail) => answers.push({id, load, fail: () => fail(new Error('no ad'))})),
  )
  useLoadStore.setState({queue: [], cache: {}})
  stop = startQueueLoader()
})
afterEach(() => {
  stop()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('loads at most three advertisements at the same time', async () => {
  feed(ad('a'), ad('a'), ad('b'), ad('c'), ad('d'), ad('e'))
  expect(asked()).toEqual(['a', 'b', 'c'])
  await answer('b')
  expect(asked()).toEqual(['a', 'b', 'c', 'd'])
  await answer('a')
  await answer('c', 'fail')
  await answer('d')
  await answer('e')
  expect(asked()).toEqual(['a', 'b', 'c', 'd', 'e'])
  expect(useLoadStore.getState().queue).toEqual([])
  expect(useLoadStore.getState().cache).toMatchObject({b: {status: 'loaded', provider: 'GAM'}, c: {status: 'failed'}})
})

test('doesn’t cancel running requests when the queue is replaced', async () => {
  feed(ad('a'), ad('b'), ad('c'), ad('d'))
  feed(ad('e'))
  for (const id of ['a', 'b', 'c', 'e']) await answer(id)
  expect(asked()).toEqual(['a', 'b', 'c', 'e'])
  expect(getCachedAdUnitIds(useLoadStore.getState().cache)).toEqual(['a', 'b', 'c', 'e'])
})

test('retries an advertisement one hour after it failed to load', async () => {
  feed(ad('a'))
  await answer('a', 'fail')
  vi.advanceTimersByTime(600_000)
  feed(ad('a'))
  expect(asked()).toEqual(['a'])
  expect(useLoadStore.getState().queue).toEqual([])
  vi.advanceTimersByTime(3_000_000)
  feed(ad('a'))
  expect(asked()).toEqual(['a', 'a'])
})

test('skips a request that matches no ad provider', () => {
  feed({adUnitId: 'odd', adPosition: 1}, ad('a'))
  expect(asked()).toEqual(['a'])
  expect(useLoadStore.getState().queue).toMatchObject([{adUnitId: 'a'}])
})

test('clearing the cache also removes the advertisements from their providers', async () => {
  const clear = vi.spyOn(nativeAds, 'clearAdUnits')
  const entry = {status: 'loaded', timestamp: Date.now()} as const
  useLoadStore.getState().updateCache('a', {...entry, provider: 'GAM' as never})
  useLoadStore.getState().updateCache('b', {...entry, provider: 'SCOREMEDIA' as never})
  useScoreMediaStore.getState().setAdRequest('b', {type: 'responsiveImage', clickUrl: '', impressionTracker: ''})
  await clearInterstitialCache()
  expect(clear).toHaveBeenCalledWith(['a'])
  expect(useScoreMediaStore.getState().adRequestMap.size).toBe(0)
  expect(useLoadStore.getState().cache).toEqual({})
})
