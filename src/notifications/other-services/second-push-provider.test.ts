import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {config} from '#/core/config/config'
import {provide} from '#/core/extension-points'
import {registerNavigationContainer} from '#/core/navigation/container'
import {filterDeeplinkUrl} from '#/core/navigation/deep-links'
import {device} from '#/platform/device'
import {recordedCalls} from '#/platform/recorded-calls'

import {CleverPushService} from './second-push-provider'

const filterLink = vi.fn()
const takeCalls = () => {
  const calls = recordedCalls.of('second push provider').map(({operation, values}) => [operation, ...values])
  recordedCalls.clear()
  return calls
}

beforeAll(() => {
  provide(filterDeeplinkUrl, filterLink).register()
  const nothing = () => undefined
  registerNavigationContainer({
    ...{isReady: () => true, getRootState: nothing, getCurrentRoute: nothing},
    ...{navigate: nothing, reset: nothing},
  })
})
beforeEach(() => void filterLink.mockClear())
afterAll(() => Object.assign(device, {system: 'android'}))

test('does nothing if no second push provider is configured', async () => {
  config.cleverPush = {enabled: true}
  CleverPushService.init()
  CleverPushService.setSubscriptionStatus(true)
  CleverPushService.showTopicsDialog()
  expect(await CleverPushService.subscribeToTopics(['sport'])).toBe(true)
  expect(takeCalls()).toEqual([])
})

test('opens the link of a notification as soon as the push provider has started', async () => {
  config.cleverPush = {enabled: true, clientId: 'channel'}
  Object.assign(device, {system: 'ios'})
  const data = {notification: '{"url":"https://a.test/"}', subscription: {id: 1}}
  expect(CleverPushService.isCleverPushNotification({data})).toBe(true)
  const handled = CleverPushService.handleCleverPushNotification({data})
  expect(await CleverPushService.subscribeToTopics(['sport'])).toBe(false)
  expect(await CleverPushService.subscribeToTopics(['news'])).toBe(false)
  expect(filterLink).not.toHaveBeenCalled()

  CleverPushService.init()
  await handled
  await vi.waitFor(() => expect(filterLink).toHaveBeenCalledOnce())
  expect(filterLink.mock.lastCall![0]).toMatchObject({url: 'https://a.test/', appOpenedBy: 'push_notification_click'})
  takeCalls()
  CleverPushService.setSubscriptionStatus(true)
  await vi.waitFor(() => expect(takeCalls()).toContainEqual(['setSubscriptionTopics', ['news']]))
  expect(await CleverPushService.subscribeToTopics(['news'])).toBe(true)

  await CleverPushService.handleCleverPushNotification({data: {...data, notification: 'no record'}})
  expect(filterLink).toHaveBeenCalledOnce()
})
