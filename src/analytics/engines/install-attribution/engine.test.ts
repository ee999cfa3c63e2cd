import {beforeEach, expect, test, vi} from 'vitest'

import {getPermissionForVendor} from '#/analytics/engines/consent'
import {callsTo, createState} from '#/analytics/engines/engine-fixture'
import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {EAnalyticsEvent as Event} from '#/core/events/event-names'
import {provide} from '#/core/extension-points'
import {buildSettings} from '#/platform/build-settings'
import {recordedCalls} from '#/platform/recorded-calls'

import {createAnalyticsEngineAppsFlyer} from './engine'

let allowed: EAnalyticsVendorKey[] = []
provide(getPermissionForVendor, async vendor => allowed.includes(vendor)).register()

const calls = (operation: string) => callsTo('install attribution', operation)

beforeEach(() => {
  allowed = [EAnalyticsVendorKey.APPS_FLYER]
  recordedCalls.clear()
})

const nobody = {
  subscriptionReference: '',
  subscriptionUserReference: '',
  subscriptionType: '',
  authenticationProvider: '',
  userProfileValues: {},
}
const device = {app_installation_id: 'device-1', app_version: '10.1.0', online_status: 'online'}

test('sends only app starts and logins to the attribution service', async () => {
  const engine = createAnalyticsEngineAppsFlyer()
  engine.receivedEvent(Event.START_APP, createState(), {})
  await engine.initialize()
  engine.receivedEvent(Event.START_APP, createState(undefined, {userData: nobody}), {isFreshInstall: true})
  engine.receivedEvent(Event.AUTHENTICATED, createState(), {isFreshInstall: true})
  engine.receivedEvent(Event.OPENED_PUBLICATION, createState(), {})
  expect(calls('logEvent')).toEqual([
    ['app_open', {user_id: 'ANONYMOUS', subscription_type: '', ...device, first_open: true}],
    ['af_login', {user_id: 'Reader-7', subscription_type: 'paid', ...device}],
  ])
})

test('stops the attribution service when the user withdraws their consent', async () => {
  const engine = createAnalyticsEngineAppsFlyer()
  await engine.initialize()
  allowed = []
  await engine.initialize()
  engine.receivedEvent(Event.START_APP, createState(), {})
  expect(calls('stop')).toEqual([[false], [true]])
  expect(calls('start')).toHaveLength(1)
  expect(calls('logEvent')).toEqual([])
})

test('passes the analytics visitor id to the attribution service only with consent for both vendors', async () => {
  const engine = createAnalyticsEngineAppsFlyer()
  await engine.initialize()
  await new Promise(resolve => setTimeout(resolve, 5))
  expect(calls('setAdditionalData')).toEqual([])
  allowed.push(EAnalyticsVendorKey.ADOBE)
  await engine.initialize()
  await vi.waitFor(() => expect(calls('setAdditionalData')).toEqual([[{marketingCloudID: expect.stringMatching(/^\d{38}$/)}]]))
})

test('sends nothing if the build has no key for the attribution service', async () => {
  const {ATTRIBUTION_KEY} = buildSettings
  buildSettings.ATTRIBUTION_KEY = ''
  const engine = createAnalyticsEngineAppsFlyer()
  await engine.initialize()
  engine.receivedEvent(Event.START_APP, createState(), {})
  expect(recordedCalls.getAll()).toEqual([])
  buildSettings.ATTRIBUTION_KEY = ATTRIBUTION_KEY
})
