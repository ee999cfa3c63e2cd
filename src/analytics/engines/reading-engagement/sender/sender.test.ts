import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {collectorDefaults} from '#/analytics/engines/reading-engagement/collector/collector-config'
import type {TimeLogRecord} from '#/analytics/engines/reading-engagement/collector/time-log.types'

import {createSender} from './sender'

const MINUTE = 60_000
let expiresIn = 60 * MINUTE
let isLoginDown = false
/** Error codes for records that the server refuses, by the index of the record in its request. */
let refusals: Record<number, string> = {}
let requests: {url: string; count: number}[] = []

beforeEach(() => {
  expiresIn = 60 * MINUTE
  isLoginDown = false
  refusals = {}
  requests = []
  vi.stubGlobal('fetch', async (url: string, {body}: RequestInit) => {
    const records = body ? (JSON.parse(String(body)).Records as unknown[]) : []
    requests.push({url, count: records.length})
    if (records.length === 0) {
      const ExpirationTimeUtc = new Date(Date.now() + expiresIn).toISOString().slice(0, -1)
      const reply = {StreamName: 's', Credentials: {AccessKey: 'a', SecretKey: 'b', ExpirationTimeUtc}}
      return isLoginDown ? new Response('', {status: 503}) : Response.json(reply)
    }
    const answers = records.map((_, index) => ({ErrorCode: refusals[index]}))
    return Response.json({FailedRecordCount: Object.keys(refusals).length, Records: answers})
  })
})
afterEach(() => vi.unstubAllGlobals())

const createRecords = (count: number) => Array.from({length: count}, (_, index) => ({eventID: `${index}`}) as TimeLogRecord)
const getLogins = () => requests.filter(({count}) => count === 0).length

const create = (restart = () => undefined as void) =>
  createSender({...collectorDefaults, tag: 'a b', AWS_KINESIS_ENDPOINT: 'https://stream'}, restart)

test('returns only the ids of records that the server has accepted', async () => {
  const sender = create()
  await sender.setUp()
  expect(requests[0]!.url).toMatch(/\/login\/gettoken\/testuser\?lxtag=a%20b$/)
  refusals = {1: 'ProvisionedThroughputExceededException'}
  const delivered = await sender.send(createRecords(45))
  expect(requests.slice(1).map(({count}) => count)).toEqual([20, 20, 5])
  expect(delivered).toHaveLength(42)
  expect(delivered).not.toContain('21')
})

test.each([
  [4 * MINUTE, 2],
  [6 * MINUTE, 1],
])('credentials that expire in %d ms require %d logins', async (time, logins) => {
  expiresIn = time
  const sender = create()
  await sender.setUp()
  await sender.send(createRecords(1))
  expect(getLogins()).toBe(logins)
})

test('sends nothing if the credentials can’t be renewed', async () => {
  expiresIn = 0
  const sender = create()
  await sender.setUp()
  isLoginDown = true
  await expect(sender.send(createRecords(1))).rejects.toThrow('503')
  expect(requests.every(({count}) => count === 0)).toBe(true)
})

test('restarts the collector after several attempts to send without credentials', async () => {
  const restart = vi.fn()
  const sender = create(restart)
  for (let attempt = 0; attempt < 9; attempt++) await expect(sender.send(createRecords(1))).rejects.toThrow('Initialze')
  expect(restart).toHaveBeenCalledTimes(1)
})
