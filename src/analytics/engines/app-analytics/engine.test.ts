import {beforeEach, expect, test} from 'vitest'

import {getPermissionForVendor} from '#/analytics/engines/consent'
import {callsTo, createState, edition, page} from '#/analytics/engines/engine-fixture'
import type {AnalyticsData} from '#/analytics/event-state'
import {EAnalyticsEvent as Event} from '#/core/events/event-names'
import {provide} from '#/core/extension-points'
import {recordedCalls} from '#/platform/recorded-calls'

import {createAnalyticsEngineFirebase} from './engine'

let isAllowed = true
provide(getPermissionForVendor, async () => isAllowed).register()

beforeEach(() => {
  isAllowed = true
  recordedCalls.clear()
})

const usual = {
  appVersion: '10.1.0',
  deviceType: 'phone',
  deviceOs: 'android',
  userReference: 'Reader-7',
  userType: 'paid',
  UDID: 'device-1',
  openedBy: 'regular_app_open',
  openedByDetails: 'fresh open',
  currentScreen: 'Viewer',
  online: 'online',
  connectivityStatus: 'wifi',
  remoteConfigVersion: 'DEFAULT',
  orientation: 'PORTRAIT',
  failoverModeEnabled: false,
  mediaPlayer: 'inactive',
}

const spread = edition(
  page({pagePosition: 4, percentageInView: 50}),
  page({pagePosition: 5, percentageInView: 50, section: 'Travel'}),
)
const unknown = {publicationIdentifier: {publicationId: '34'}}
const sound = {mediaPlayerEventData: {type: 'audio', title: 'Tides', progress: 4}}

test.each<[Event, AnalyticsData | undefined, AnalyticsData, AnalyticsData]>([
  [Event.START_APP, undefined, {isFreshInstall: true}, usual],
  [
    Event.OPENED_PUBLICATION,
    spread,
    {publicationId: 5},
    {
      bundleDateTime: '2026-05-04T03:30:00Z',
      bundleId: '12',
      format: 'Replica',
      section: 'Sport-Travel',
      pagePosition: '4-5',
      ...usual,
      publicationId: 5,
    },
  ],
  [
    Event.OPENED_PUBLICATION,
    unknown,
    {},
    {
      bundleDateTime: 'undefined',
      bundleId: 'undefined',
      format: 'undefined',
      section: 'undefined',
      pagePosition: 'undefined',
      ...usual,
    },
  ],
  [Event.VIEW_PAGE, edition(page()), {orientation: 'own'}, {bundleId: '12', section: 'Sport', ...usual}],
  [Event.CLICKED_CLOSE_READER, edition(), {left: 'out'}, {pagePosition: '', ...usual}],
  [Event.CLICKED_MEDIAPLAYER_PLAY, sound, {}, {...usual, mediaPlayerType: 'audio', title: 'Tides', progress: 4}],
  [
    Event.ROTATE,
    undefined,
    {orientation: 'LANDSCAPE', long: 'x'.repeat(150), missing: undefined, none: 0, list: {a: 1}},
    {...usual, orientation: 'LANDSCAPE', long: 'x'.repeat(100), missing: 'undefined', none: 0, list: '{"a":1}'},
  ],
])('sends the event %s with the data %j and the parameters %j', async (event, eventData, parameters, expected) => {
  const engine = createAnalyticsEngineFirebase()
  await engine.initialize()
  engine.receivedEvent(event, createState(eventData), parameters)
  expect(callsTo('app analytics', 'logEvent')).toEqual([[event, expected]])
})

test('sends only the first 25 parameters of an event', async () => {
  const engine = createAnalyticsEngineFirebase()
  await engine.initialize()
  const parameters = Object.fromEntries(Array.from({length: 12}, (_, index) => [`p${index}`, index]))
  engine.receivedEvent(Event.ROTATE, createState(), {...parameters, API_endpoint: 'https://backend/'})
  const [, sent] = callsTo('app analytics', 'logEvent')[0] as [string, AnalyticsData]
  expect(Object.keys(sent)).toHaveLength(25)
  expect(Object.keys(sent).at(-1)).toBe('p9')
})

test('sends events only if the user has given consent', async () => {
  const engine = createAnalyticsEngineFirebase()
  const tell = () => engine.receivedEvent(Event.ROTATE, createState(), {})
  tell()
  await engine.initialize()
  tell()
  isAllowed = false
  await engine.initialize()
  tell()
  expect(callsTo('app analytics', 'logEvent')).toHaveLength(1)
  expect(callsTo('app analytics', 'setCollectionEnabled')).toEqual([[true], [false]])
})
