import {expect, test} from 'vitest'

import {provideConnectionFacts} from '#/core/connection-facts'
import {alertQueue} from '#/platform/alert-queue'

import {performActionShowAlertIfNoInternet} from './action-with-internet'

test.each([true, false])('with internet: %s', async isAccessible => {
  provideConnectionFacts({getConnectionType: () => 'wifi', isInternetAccessible: () => isAccessible})
  let hasRun = false
  await performActionShowAlertIfNoInternet(async () => {
    await Promise.resolve()
    hasRun = true
  })
  expect(hasRun).toBe(isAccessible)
  expect(alertQueue.getAll().map(({title}) => title)).toEqual(isAccessible ? [] : ['No internet'])
})
