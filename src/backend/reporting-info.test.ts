import {expect, test} from 'vitest'

import {LoggerTestHelpers} from '#/core/logging/logger-config'
import {staticLoggerConfigs} from '#/core/logging/static-configs'
import {testingRecords} from '#/core/logging/transports'
import {AppLogger} from '#/core/logging/typed-loggers'
import {type StateStore, Store} from '#/core/store/store'

import {startLogging} from './reporting-info'

test('logs the current subscription id with each log entry', async () => {
  startLogging()
  await LoggerTestHelpers.setConfigOverride(staticLoggerConfigs.testing)
  AppLogger.info('ONE')
  const state = {userInfo: {subscription: {subscriptionID: 77}}}
  Store.init({getState: () => state} as unknown as StateStore, {flush: async () => undefined})
  AppLogger.info('TWO')
  expect(testingRecords.map(({product}) => product)).toMatchObject([
    {brand: 'ZKM', brandProduct: 'ZKQ', subscriptionId: 0},
    {subscriptionId: 77},
  ])
})
