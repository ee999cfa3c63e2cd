import {createServer} from 'node:http'
import type {AddressInfo} from 'node:net'

import {beforeEach, expect, test, vi} from 'vitest'

import {flushDueCounters, incrementCounter} from './counters'
import {errorToLogEntry} from './error-entry'
import {injectables, updateLoggerInjectables} from './injectables'
import {getLogger} from './logger'
import {disableLoggerConfigPriority, LoggerTestHelpers, updateLoggerConfig} from './logger-config'
import {maskSecrets} from './mask-secrets'
import {staticLoggerConfigs} from './static-configs'
import {createTimer, getTimer} from './timers'
import {testingRecords} from './transports'

const logger = getLogger('DOWNLOAD')
const actions = () => testingRecords.map(({action}) => action)

beforeEach(async () => {
  testingRecords.length = 0
  await disableLoggerConfigPriority()
  await updateLoggerConfig({newConfig: staticLoggerConfigs.testing})
})

test('logs debug entries only if the log level of their namespace is "debug"', async () => {
  logger.debug('ONE')
  await LoggerTestHelpers.setSeverityOverride('DOWNLOAD', 'debug')
  expect(await logger.getSeverity()).toBe('debug')
  logger.debug('TWO')
  getLogger('STARTUP').debug('THREE')
  await LoggerTestHelpers.setSeverityOverride('DOWNLOAD', 'info')
  logger.debug('FOUR')
  logger.info('FIVE')
  expect(actions()).toEqual(['TWO', 'FIVE'])
})

test("keeps a developer's override of the logger configuration until it is revoked", async () => {
  await LoggerTestHelpers.setConfigOverride(staticLoggerConfigs.testing)
  await updateLoggerConfig({newConfig: staticLoggerConfigs.disabled})
  logger.info('KEPT')
  await disableLoggerConfigPriority()
  await updateLoggerConfig({newConfig: staticLoggerConfigs.disabled})
  logger.error('DROPPED')
  expect(actions()).toEqual(['KEPT'])
})

test('masks e-mail addresses and the values of secret keys at any depth', () => {
  const circle: Record<string, unknown> = {name: 'Ann'}
  circle.self = circle
  expect(
    maskSecrets({
      password: 'a',
      headers: [{Authorization: 'Bearer b', 'orb-session-id': 'c', 'Set-Cookie': 'd', accept: 'text'}],
      credentials: {user: 'e'},
      hasToken: true,
      refresh_token: null,
      downloadToken: 'main',
      orbel: {download_token: 'main'},
      tokenResource: 'news',
      reader: 'ann.b@c.example, 4',
      error: new Error('No account for ann.b@c.example'),
      at: new Date(0),
      circle,
    }),
  ).toEqual({
    password: '***',
    headers: [{Authorization: '***', 'orb-session-id': '***', 'Set-Cookie': '***', accept: 'text'}],
    credentials: '***',
    hasToken: true,
    refresh_token: null,
    downloadToken: 'main',
    orbel: {download_token: 'main'},
    tokenResource: 'news',
    reader: '***, 4',
    error: {name: 'Error', message: 'No account for ***'},
    at: '1970-01-01T00:00:00.000Z',
    circle: {name: 'Ann', self: '[circular]'},
  })
})

test('masks secrets in a very long URL in less than a second', () => {
  const [start, long] = [performance.now(), `orbzkmzkq://${'a'.repeat(50_000)}`]
  expect(maskSecrets(`${long} from "https://d.test/?token=b#c"`)).toBe(`${long} from "https://d.test/"`)
  expect(performance.now() - start).toBeLessThan(1000)
})

test("adds the caller's data and the original error text to an error entry", () => {
  const error = Object.assign(new RangeError('too far'), {code: 'E7'})
  expect(errorToLogEntry(error, {message: 'Unable to go', debug: {page: 2}})).toMatchObject({
    code: 'E7',
    type: 'RangeError',
    message: 'Unable to go',
    debug: {page: 2, details: 'RangeError: too far'},
  })
  expect(errorToLogEntry(undefined)).toEqual({message: 'undefined'})
})

test('runs only one timer per name at a time', () => {
  expect([createTimer('ANALYTICS', 'PURGING'), createTimer('ANALYTICS', 'PURGING')]).toEqual([true, false])
  getTimer('ANALYTICS', 'PURGING')?.endTimer()
  expect(getTimer('ANALYTICS', 'PURGING')).toBeUndefined()
  incrementCounter('ANALYTICS', 'ROTATE')
  incrementCounter('ANALYTICS', 'ROTATE')
  flushDueCounters()
  flushDueCounters()
  expect(testingRecords).toMatchObject([
    {namespace: 'ANALYTICS', action: 'PURGING', debugInfo: {durationMs: expect.any(Number)}},
    {namespace: 'ANALYTICS', action: 'ROTATE', debugInfo: {count: 2}},
  ])
})

test('counts events until they can be sent', () => {
  const {isInternetAccessible} = injectables
  updateLoggerInjectables({...injectables, isInternetAccessible: () => false})
  incrementCounter('ANALYTICS', 'ROTATE')
  flushDueCounters()
  updateLoggerInjectables({...injectables, isInternetAccessible})
  incrementCounter('ANALYTICS', 'ROTATE')
  flushDueCounters()
  expect(testingRecords).toMatchObject([{action: 'ROTATE', debugInfo: {count: 2}}])
})

test('reports only the first failure if the log server rejects several entries', async () => {
  const log = vi.fn()
  updateLoggerInjectables({...injectables, backupLogger: {log}})
  const server = createServer((_request, response) => response.writeHead(500).end()).listen(0)
  const host = `http://127.0.0.1:${(server.address() as AddressInfo).port}/logs`
  await updateLoggerConfig({newConfig: {...staticLoggerConfigs.httpPost, httpPost: {host}}})
  logger.info('ONE')
  await vi.waitFor(() => expect(log).toHaveBeenCalledTimes(1))
  logger.info('TWO')
  await new Promise(resolve => server.close(resolve))
  expect(log).toHaveBeenCalledTimes(1)
})
