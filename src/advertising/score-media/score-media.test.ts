import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {links} from '#/platform/links'

import {recordImpression} from './impression'
import {setScoreMediaAdRequest} from './load'
import {openAdvertiser} from './open-advertiser'
import {clearScoreMediaAdUnits, getScoreMediaAdRequest} from './score-media-store'

const creative = (more: object = {}) => ({
  type: 'responsiveImage',
  clickUrl: 'https://shop.invalid',
  imagePortrait: {url: 'https://ads.invalid/upright.jpg'},
  imageLandscape: {url: 'https://ads.invalid/wide.jpg'},
  impressionTracker: 'https://ads.invalid/seen',
  ...more,
})
const reply = (body: unknown, status = 200) => vi.fn(async () => new Response(JSON.stringify(body), {status}))
const load = () => setScoreMediaAdRequest({adUnitId: 'unit', adRequestUrl: 'https://ads.invalid/unit'})

beforeEach(() => void clearScoreMediaAdUnits(['unit']))
afterEach(() => {
  vi.unstubAllGlobals()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('a picture is kept once it is here, whatever the status says', async () => {
  vi.stubGlobal('fetch', reply({creativeContent: creative()}, 500))
  await load()
  expect(getScoreMediaAdRequest('unit')).toEqual(creative())
})

test.each([
  ['an unknown kind', reply({creativeContent: creative({type: 'video'})})],
  ['a picture that is missing', reply({creativeContent: creative({imageLandscape: {url: 'https://ads.invalid/missing.jpg'}})})],
  ['no picture at all', reply({creativeContent: {type: 'responsiveImage'}})],
  ['an answer that is no JSON', vi.fn(async () => new Response('<html>'))],
  ['no connection', vi.fn().mockRejectedValue(new TypeError('Failed to fetch'))],
])('%s opens no place', async (_, fetch) => {
  vi.stubGlobal('fetch', fetch)
  await load()
  expect(getScoreMediaAdRequest('unit')).toBeUndefined()
})

test('an answer without an advertisement fails', async () => {
  vi.stubGlobal('fetch', reply({}))
  await expect(load()).rejects.toThrow('unit')
})

test('a service that never answers is given up', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', () => new Promise(() => undefined))
  const ended = load()
  await vi.advanceTimersByTimeAsync(15_000)
  await ended
  expect(getScoreMediaAdRequest('unit')).toBeUndefined()
})

test('an impression counts when the call goes through', async () => {
  vi.stubGlobal('fetch', reply('', 500))
  expect(await recordImpression('https://ads.invalid/seen')).toBe(true)
  vi.stubGlobal('fetch', vi.fn().mockRejectedValue(new TypeError('Failed to fetch')))
  expect(await recordImpression('https://ads.invalid/seen')).toBe(false)
})

test.each([
  ['https://shop.invalid/a', true],
  ['HTTP://shop.invalid', true],
  ['javascript:alert(1)', false],
  ['quillet://logout', false],
  ['tel:0900', false],
  [undefined, false],
])('an advertisement leads to %s: %s', async (address, leads) => {
  const open = vi.spyOn(links, 'open')
  await openAdvertiser(address as string)
  expect(open.mock.calls).toEqual(leads ? [[address]] : [])
})
