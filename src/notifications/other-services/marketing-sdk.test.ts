import {beforeEach, expect, test} from 'vitest'

import {config} from '#/core/config/config'
import {installMarketingSdk, type MarketingSdk} from '#/platform/marketing-sdk'

import {LocalyticsService as service} from './marketing-sdk'

let calls: string[] = []
const sdk = new Proxy({} as MarketingSdk, {get: (_, name) => () => calls.push(String(name))})
beforeEach(() => {
  calls = []
  installMarketingSdk(sdk)
})

function tellEverything() {
  service.registerPush()
  service.sendDeviceTokenToLocalytics('token')
  service.setProfileAttributes(['sport'], 'topics')
  service.triggerInappMessage('start')
  service.tagEvent('read')
  service.setCustomDimensions(1, 'x')
  return calls
}

test.each([
  [undefined, []],
  [{pushNotificationsEnabled: true}, ['registerPush', 'setPushRegistrationId', 'setProfileAttribute']],
  [{inAppMessageEnabled: true}, ['triggerInAppMessage']],
  [{analyticsEnabled: true}, ['tagEvent', 'setCustomDimension']],
])('with the settings %j, only these SDK methods are called: %j', (switches, heard) => {
  config.localytics = switches
  expect(tellEverything()).toEqual(heard)
})

test('doesn’t throw if the marketing SDK is missing or fails', () => {
  config.localytics = {pushNotificationsEnabled: true, inAppMessageEnabled: true, analyticsEnabled: true}
  installMarketingSdk(undefined)
  expect(tellEverything).not.toThrow()
  installMarketingSdk(new Proxy(sdk, {get: () => () => expect.fail('The service failed')}))
  expect(tellEverything).not.toThrow()
})
