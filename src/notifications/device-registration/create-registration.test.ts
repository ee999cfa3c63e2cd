import {afterEach, expect, test} from 'vitest'

import {device} from '#/platform/device'
import {pushMessaging} from '#/platform/push-messaging'

import {createRegistration, type RegistrationData} from './create-registration'

afterEach(() => {
  Object.assign(device, {system: 'android'})
  pushMessaging.hasTopics = true
})

const facts: RegistrationData = {
  userId: 7,
  isSessionLoading: false,
  showNotifications: true,
  isPermitted: true,
  allowNewsStandNotifications: false,
  topics: ['sport'],
  fcmToken: 'f',
  apnsToken: '',
}
const providersOn = (system: string, change: Partial<RegistrationData>) => {
  Object.assign(device, {system})
  return createRegistration({...facts, ...change})?.providers.map(({providerType, optins}) => [providerType, ...optins].join())
}

test('registers a device only if all required push tokens exist', () => {
  expect(providersOn('android', {})).toEqual(['FCM,sport'])
  expect(providersOn('ios', {})).toBeUndefined()
  expect(providersOn('ios', {apnsToken: 'a'})).toEqual(['FCM,sport', 'APNS'])
  expect(providersOn('ios', {apnsToken: 'a', fcmToken: ''})).toBeUndefined()
  expect(providersOn('android', {isSessionLoading: true})).toBeUndefined()
  // If the push service doesn't support topics, the backend selects the recipients, so it needs the topics of each device.
  pushMessaging.hasTopics = false
  expect(providersOn('ios', {apnsToken: 'a', fcmToken: ''})).toEqual(['APNS,sport'])
})

test.each([
  [true, true, true],
  [true, false, false],
  [false, true, false],
])(
  'allows text notifications only if both the user (%s) and the system (%s) allow them',
  (showNotifications, isPermitted, allowTextNotifications) =>
    expect(createRegistration({...facts, showNotifications, isPermitted})).toMatchObject({allowTextNotifications}),
)
