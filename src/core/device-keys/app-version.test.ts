import {expect, test} from 'vitest'

import {device} from '#/platform/device'

import {didAppUpdate, isFreshInstall, updateStoredPreviousAppVersion} from './app-version'

test('detects a new installation or an app update by the stored app version', async () => {
  const facts = async () => [await isFreshInstall(), await didAppUpdate()]
  expect(await facts()).toEqual([true, true])
  await updateStoredPreviousAppVersion()
  expect(await facts()).toEqual([false, false])
  device.appVersion = '10.85.0'
  expect(await facts()).toEqual([false, true])
})
