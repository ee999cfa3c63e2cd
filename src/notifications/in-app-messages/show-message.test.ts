import {afterAll, beforeAll, beforeEach, expect, test, vi} from 'vitest'

import {startBackend, startStore} from '#/backend/backend-fixture'
import {keyValueStore} from '#/platform/key-value-store'

import {showNextMessage} from './show-message'
import {getCurrentInAppMessage, hideInAppMessage, resetInAppMessagesState} from './store'

let publisher: Awaited<ReturnType<typeof startBackend>>
const path = '/messages/in-app'
const publish = (...ids: string[]) =>
  fetch(`${publisher.url}sandbox/push/in-app`, {
    method: 'PUT',
    headers: {'Content-Type': 'application/json'},
    body: JSON.stringify(ids.map(Id => ({Id, Title: Id, Body: ''}))),
  })

beforeAll(async () => {
  publisher = await startBackend()
  await startStore()
})
beforeEach(() => publisher.setFaults())
afterAll(() => publisher.close())

test('shows the next message after the user has closed the previous one', async () => {
  await publish('first', 'second')
  await showNextMessage()
  await showNextMessage()
  expect(getCurrentInAppMessage()?.title).toBe('first')
  hideInAppMessage()
  expect(getCurrentInAppMessage()).toBeUndefined()
  await showNextMessage()
  expect(getCurrentInAppMessage()?.title).toBe('second')
  hideInAppMessage()
  await showNextMessage()
  expect(getCurrentInAppMessage()).toBeUndefined()
  expect(await keyValueStore.getItem('inAppMessages')).toContain('["first","second"]')

  resetInAppMessagesState()
  expect(await keyValueStore.getItem('inAppMessages')).toBeNull()
  await showNextMessage()
  expect(getCurrentInAppMessage()?.title).toBe('first')
})

test('skips messages without a valid id', async () => {
  const body = [{Title: 'No id'}, {Id: '', Title: 'Empty'}, {Id: {}, Title: 'A record'}, {Id: 'third', Title: 'third'}]
  await publisher.setFaults({path, body})
  await showNextMessage()
  expect(getCurrentInAppMessage()?.title).toBe('third')
})

test.each(['{broken', '{"state":{"seenInAppMessageIds":null}}'])(
  'shows messages even if the persisted ids of closed messages are damaged: %s',
  async stored => {
    vi.resetModules()
    const {keyValueStore: device} = await import('#/platform/key-value-store')
    await device.setItem('inAppMessages', stored)
    const {isUnreadInAppMessage, waitForSeenMessages} = await import('./store')
    await waitForSeenMessages()
    expect(isUnreadInAppMessage('first')).toBe(true)
  },
)

test.each([
  [429, 'E5', 'E18011'],
  [500, 'E5', 'E18003'],
  [403, 'E7', 'E18004'],
  [403, 'E16', 'E18001'],
  [500, 'constructor', 'E18001'],
  [0, undefined, 'E18001'],
])('a response with the status %i and the detail "%s" leads to the error code %s', async (status, detail, code) => {
  await publisher.setFaults({path, status, body: {detail}, times: 2})
  await expect(showNextMessage()).rejects.toMatchObject({code})
})
