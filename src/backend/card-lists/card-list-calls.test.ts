/*
 * Runs the card list and credentials calls against a sandbox server, with one backend and one
 * store shared by the tests. Each test sets faults that make the server refuse requests, then
 * checks the error code that comes out and the requests that the server recorded. Faults are
 * cleared, a session is opened and the recorded calls are emptied before each test, so the counts
 * cover just the test's own requests.
 */
import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest'

import {startBackend, startStore} from '#/backend/backend-fixture'
import {SessionManager} from '#/backend/session/session-manager'

import {fetchCredentials, getCardlists} from './card-list-calls'

let backend: Awaited<ReturnType<typeof startBackend>>

beforeAll(async () => {
  backend = await startBackend()
  await startStore()
})
beforeEach(async () => {
  await backend.setFaults()
  await SessionManager.open()
  // Comes last, because a request sent while opening the session would otherwise be counted by the
  // test.
  await backend.takeCalls()
})
afterAll(() => backend.close())

const refuse = (path: string, detail: string, more = {}) => ({path, status: 400, body: {detail}, ...more})

test('requests card lists by URL or by name, with the default name "home"', async () => {
  const reply = await getCardlists(0, undefined, 'newsletter')
  expect(reply!.data![0]!.cards!.length).toBeGreaterThan(0)
  await getCardlists(4201)
  await getCardlists(4201, `${backend.url}zkm-zkq/cardlists/newsletter`, 'home')
  const [guest, ...readers] = await backend.takeCalls('cardlists/')
  expect(guest).toMatchObject({path: '/zkm-zkq/cardlists/newsletter'})
  // Subscription 0 becomes undefined in the request body, and JSON drops undefined fields, so a
  // guest sends no `SubscriptionId`.
  expect(Object.keys(guest!.body).sort()).toEqual(['SessionId', 'UserId'])
  expect(readers).toMatchObject([
    {path: '/zkm-zkq/cardlists/home', body: {SubscriptionId: 4201}},
    {path: '/zkm-zkq/cardlists/newsletter', body: {SubscriptionId: 4201}},
  ])
})

// E16 has no entry in the code table. "constructor" has none either, but a plain lookup would find
// the property that objects inherit, so it checks that only own keys count.
test.each([
  ['E5', 'E14003'],
  ['E29', 'E14009'],
  ['E16', 'E14001'],
  ['constructor', 'E14001'],
])('converts the backend error %s to the error code %s', async (detail, code) => {
  await backend.setFaults(refuse('cardlists', detail, {times: 0}), refuse('card-credentials', detail, {times: 2}))
  await expect(getCardlists(0, '', 'newsletter')).rejects.toMatchObject({code})
  await expect(fetchCredentials('card-credentials/letters', 0)).rejects.toMatchObject({code})
  await backend.setFaults({path: 'card-credentials', body: {Detail: detail}})
  await expect(fetchCredentials('card-credentials/letters', 0)).rejects.toMatchObject({code})
})

test('throws different errors for rate limiting and a lost connection', async () => {
  // E5 alone would give E14003, but status 429 takes precedence over the code in the body.
  await backend.setFaults({path: 'cardlists', status: 429, body: {detail: 'E5'}}, {path: 'card-credentials', status: 0, times: 0})
  await expect(getCardlists(0)).rejects.toMatchObject({code: 'E14011'})
  expect(await backend.takeCalls('cardlists')).toHaveLength(1)
  await expect(fetchCredentials('card-credentials/letters', 0)).rejects.toMatchObject({code: 'E14001'})
})

test('opens a new session and retries once if the backend no longer knows the current session', async () => {
  // The HTTP client retries each refused request once, so two refusals count as one failed call.
  await backend.setFaults(refuse('cardlists', 'E1', {times: 2}))
  expect(await getCardlists(0, '', 'newsletter', true)).toHaveProperty('data')
  expect(await backend.takeCalls('OpenSession')).toHaveLength(1)

  await backend.setFaults(refuse('cardlists', 'E1', {times: 0}), refuse('card-credentials', 'E1', {times: 0}))
  await expect(getCardlists(0, '', 'newsletter', true)).rejects.toMatchObject({code: 'E14010'})
  await expect(fetchCredentials('card-credentials/letters', 0)).rejects.toMatchObject({code: 'E14010'})
  // Each of the two calls opened one new session before it gave up.
  expect(await backend.takeCalls('OpenSession')).toHaveLength(2)

  // Without `mayRetry`, the refused session is only discarded, so no session is opened until a
  // later request needs one.
  expect(await getCardlists(0, '', 'newsletter')).toBeUndefined()
  expect(await backend.takeCalls('OpenSession')).toHaveLength(0)
})
