import {beforeEach, expect, test} from 'vitest'

import {getPermissionForCmpVendorId, getPermissionForVendor} from '#/analytics/engines/consent'
import {callsTo, createState} from '#/analytics/engines/engine-fixture'
import {config} from '#/core/config/config'
import {EAnalyticsEvent as Event} from '#/core/events/event-names'
import {provide} from '#/core/extension-points'
import {recordedCalls} from '#/platform/recorded-calls'

import {createAnalyticsEngineJentis} from './engine'

let isAllowed = true
provide(getPermissionForVendor, async () => isAllowed).register()
provide(getPermissionForCmpVendorId, async id => id === '1').register()

const calls = (operation: string) => callsTo('tag manager', operation)

const createEngine = () =>
  createAnalyticsEngineJentis({
    consentMap: {'1': 'statistics', '2': 'campaigns'},
    mapEvent: event => (event === Event.START_APP ? {track: 'appOpen'} : undefined),
  })

beforeEach(() => {
  isAllowed = true
  config.analytics.Jentis = {trackDomain: 'tags', container: 'paper', tokens: {android: 'token'}}
  recordedCalls.clear()
})

test('sends only the configured events to the tag manager', async () => {
  const engine = createEngine()
  await Promise.all([engine.initialize(), engine.initialize()])
  engine.receivedEvent(Event.START_APP, createState(), {})
  engine.receivedEvent(Event.ROTATE, createState(), {})
  expect(calls('configure')).toMatchObject([[{trackDomain: 'tags', container: 'paper', environment: 'stage'}]])
  expect(calls('setConsents')).toEqual(Array(2).fill([{statistics: true, campaigns: false}]))
  expect(calls('track')).toEqual([[{track: 'appOpen'}]])
})

test.each<[string, () => void]>([
  ['consent', () => void (isAllowed = false)],
  ['a container', () => void delete config.analytics.Jentis],
  ['a token', () => void (config.analytics.Jentis = {trackDomain: 'tags', container: 'paper'})],
])('sends no events to the tag manager without %s', async (_missing, remove) => {
  remove()
  const engine = createEngine()
  await engine.initialize()
  engine.receivedEvent(Event.START_APP, createState(), {})
  expect(recordedCalls.getAll()).toEqual([])
})
