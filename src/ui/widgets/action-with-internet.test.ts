import {expect, test} from 'vitest'

import {isInternetAccessible} from '#/core/device/connection-info'
import {provide} from '#/core/extension-points'
import {alertQueue} from '#/platform/alert-queue'

import {performActionShowAlertIfNoInternet} from './action-with-internet'

test.each([true, false])('runs an action only if the device is online: %s', async isAccessible => {
  provide(isInternetAccessible, () => isAccessible).register()
  let hasRun = false
  await performActionShowAlertIfNoInternet(async () => {
    await Promise.resolve()
    hasRun = true
  })
  expect(hasRun).toBe(isAccessible)
  expect(alertQueue.getAll().map(({title}) => title)).toEqual(isAccessible ? [] : ['No internet'])
})
