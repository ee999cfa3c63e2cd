import {beforeEach, expect, test} from 'vitest'

import {registerCurrentRoute} from '#/core/navigation/current-route'
import {recordedCalls} from '#/platform/recorded-calls'

import {CrashlyticsManager, JSExceptionHandler} from './crash'

const calls = () => recordedCalls.of('crash reporting').map(({operation, values}) => [operation, ...values])
const consent = (answer: Promise<boolean>) => ({getPermissionForVendor: () => answer})

beforeEach(() => recordedCalls.clear())

test('collects crash reports if the user has consented', async () => {
  await CrashlyticsManager.onCmpChanged(consent(Promise.resolve(true)))
  registerCurrentRoute(() => {
    throw new Error('no navigator')
  })
  const failure = new Error('one')
  JSExceptionHandler(failure)
  registerCurrentRoute(() => ({name: 'Kiosk'}))
  JSExceptionHandler(failure)
  JSExceptionHandler()
  expect(calls()).toEqual([
    ['setCollectionEnabled', true],
    ['recordError', failure, ['CMP - Firebase Crashlytics: enabled']],
    ['recordError', failure, ['Current route: Kiosk']],
  ])
})

test('disables crash reports if the consent cannot be read', async () => {
  await CrashlyticsManager.onCmpChanged(consent(Promise.reject(new Error('no'))))
  expect(calls()).toEqual([['setCollectionEnabled', false]])
})
