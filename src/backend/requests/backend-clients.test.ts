import {afterAll, beforeAll, beforeEach, expect, test} from 'vitest'

import {startBackend, startStore} from '#/backend/backend-fixture'
import {ApiManager} from '#/backend/data-client'
import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {dataClient, sessionClient} from '#/backend/requests/backend-clients'
import {camelize, pascalize} from '#/backend/requests/key-case'
import {getTransportError, TransportError} from '#/backend/requests/transport-error'
import {config} from '#/core/config/config'

let backend: Awaited<ReturnType<typeof startBackend>>
beforeAll(async () => {
  backend = await startBackend()
  await startStore()
})
beforeEach(async () => {
  await backend.setFaults()
  await backend.takeCalls()
})
afterAll(() => backend.close())

test('converts the keys of nested objects to PascalCase, but not numeric keys, strings and dates', () => {
  const date = new Date()
  const body = {userId: 1, geo_location: {type: 'Point', 'the coordinates': [{lon: 4.5}]}, 5100: {shelfDate: date}, Already: null}
  const sent = {UserId: 1, GeoLocation: {Type: 'Point', TheCoordinates: [{Lon: 4.5}]}, 5100: {ShelfDate: date}, Already: null}
  expect(pascalize(body)).toEqual(sent)
  expect(camelize({SessionInfo: {UserID: 3}, LXTag: ''})).toEqual({sessionInfo: {userID: 3}, lXTag: ''})
  expect(pascalize('GetDownloadCredential: E1')).toBe('GetDownloadCredential: E1')
})

test.each([
  [429, sessionClient, 1],
  [401, sessionClient, 2],
  [500, sessionClient, 2],
  [429, dataClient, 1],
  [401, dataClient, 1],
  [500, dataClient, 2],
])('retries a request that fails with status %i as often as the client allows', async (status, client, attempts) => {
  await backend.setFaults({path: 'Anything', status, body: {Resource: 'as sent'}, times: 0})
  const failure = await client.send({method: 'GET', url: `${getBaseUrl()}Anything`}).catch(error => error)
  expect(failure).toMatchObject({status, body: {Resource: 'as sent'}})
  expect(await backend.takeCalls('Anything')).toHaveLength(attempts)
})

test('returns the response of a successful retry', async () => {
  await backend.setFaults({path: 'Regio', status: 500})
  expect(await ApiManager.get('Data/DataService.svc/GetProfileValues/Regio')).not.toHaveLength(0)
  await backend.setFaults({path: 'Anything', status: 500, times: 0})
  await dataClient.send({method: 'GET', url: `${getBaseUrl()}Anything`, retries: 0}).catch(() => undefined)
  expect(await backend.takeCalls('Anything')).toHaveLength(1)
})

test.each([
  ['incomplete JSON', '[{"Key":"Reg', 'application/json'],
  ['a maintenance page', '<!doctype html><h1>Back soon</h1>', 'text/html'],
  ['a message from a proxy', 'Please log in', 'text/plain'],
])('retries a request if the response is %s', async (_case, body, type) => {
  const half = {path: 'Regio', status: 200, body, headers: {'content-type': type}}
  await backend.setFaults(half)
  expect(await ApiManager.get('Data/DataService.svc/GetProfileValues/Regio')).toBeInstanceOf(Array)
  await backend.setFaults({...half, times: 0})
  await expect(ApiManager.get('Data/DataService.svc/GetProfileValues/Regio')).rejects.toThrow()
})

const failureOf = (request: Promise<unknown>) =>
  request.then(
    () => new Error('It succeeded'),
    (error: Error) => error,
  )

test('errors contain no data of the failed request', async () => {
  await backend.setFaults({path: 'Login', status: 403, body: 'no', times: 0}, {path: 'Slow', delayMs: 300, status: 200, times: 0})
  const secret = {password: 'geheim'}
  const failure = await failureOf(ApiManager.post('Login', secret))
  expect(failure).toMatchObject({code: 'D05001', error: {status: 403, body: 'no'}})
  const late = await failureOf(ApiManager.postWithHeaders('Slow', secret, {timeout: 20, headers: {Authorization: 'geheim'}}))
  expect(getTransportError(late)).toEqual(new TransportError('Request timed out'))
  for (const error of [failure, late]) expect(JSON.stringify(error) + error.stack + error).not.toContain('geheim')
})

test("sends the publisher's identifier when it requests the list of newspapers", async () => {
  const identify = async (path: string) => {
    await ApiManager.get(path).catch(() => undefined)
    // Selects the request by its path, because late requests of an earlier test may have been recorded too.
    const [call] = await backend.takeCalls(path)
    return [call?.headers['client-identifier'], call?.headers['x-api-key']]
  }
  const brands = 'Data/DataService.svc/GetProfileValues/Brands'
  expect(await identify(brands)).toEqual(['ZKM-ZKQ', 'zkm-zkqsandbox-reader-key'])
  config.brandproduct.multiTitleApp = true
  expect(await identify(brands)).toEqual(['ZKM-ZKM', 'zkm-zkmsandbox-reader-key'])
  expect((await identify('Data/DataService.svc/GetProfileValues/Regio'))[0]).toBe('ZKM-ZKQ')
  config.brandproduct.multiTitleApp = false
})

test('keeps the case of query parameters', async () => {
  await ApiManager.getFullWithParameters(`${getBaseUrl()}oidc/new`, {user_id: 7, state: 'a b&c', none: undefined}).catch(
    () => undefined,
  )
  await ApiManager.post('Anything').catch(() => undefined)
  const calls = await backend.takeCalls()
  const callOf = (path: string) => calls.find(call => call.path.includes(path))
  expect(callOf('oidc/new')).toMatchObject({query: {user_id: '7', state: 'a b&c'}})
  expect(callOf('Anything')?.body).toEqual({})
})
